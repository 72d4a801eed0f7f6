import type { CoreBulletRow } from '../src/auto/tables';
import type { MonsterConfig } from '../src/battle/contracts';
import { headlessBattle } from '../src/battle/headless.fixture';
import { convertToCanvasPos } from '../src/battle/manager/positions';
import type { Slime } from '../src/battle/role/monster/Slime';
import { makeRecord } from '../src/battle/skill/engine/makeRecord';
import { Cfg, fm } from '../src/framework';
import { type Measure, median } from './measure';

const COLUMNS = 10;
const ROWS = 15;

export const hits: Measure = {
  name: "battle's frame, 150 monsters, 100 hits a second",
  unit: 'ms',
  budget: 4,
  things: COLUMNS * ROWS,
  async run() {
    const battle = await headlessBattle({ rows: { SkillEntry: [] } });
    const { game, manager } = battle;
    game.speed.stopBgMove();
    for (const monster of [...manager.monsters.SlimesArr]) monster.removeSelf();
    const monsters: Slime[] = [];
    const config = { ...(fm.GameCtrl.monsters.getMonsterById(1001) as MonsterConfig), Hp: 1e9 };
    for (let i = 0; i < COLUMNS * ROWS; i++) game.spawner.AddSlime(config, [0, 0], 1, 0, (monster) => monsters.push(monster));
    battle.run(5, () => monsters.length === COLUMNS * ROWS);
    for (const [i, { node }] of monsters.entries())
      node.setPosition((i % COLUMNS) * 65 - 300, Math.floor(i / COLUMNS) * 50 - game.layers.NodeMap.y);
    battle.run(1);

    const record = { ...makeRecord(Cfg.get('CoreBullet', 1001011) as CoreBulletRow, 10001), ExtraSkill: true };
    let frames = 0;
    const used = median(() => battle.step(), {
      prepare: () => {
        // Five in three frames.
        for (let i = 0; i < (frames % 3 ? 2 : 1); i++) {
          const { x, y } = convertToCanvasPos((monsters[(frames * 7 + i * 31) % monsters.length] as Slime).node);
          manager.skills.firing.createSkill(record, { x, y: y - 60 });
        }
        frames += 1;
      },
    });
    const hurt = monsters.reduce((sum, { Hp }) => sum + 1e9 - Hp, 0);
    if (!hurt) throw new Error('nobody was hit');
    return used;
  },
};
