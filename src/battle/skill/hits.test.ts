import { expect, test } from 'vitest';
import type { CoreBulletRow } from '../../auto/tables';
import { Cfg, fm } from '../../framework';
import type { MonsterConfig, SkillRecord } from '../contracts';
import { newAttrRecord } from '../data/AttrRecord';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import type { Slime } from '../role/monster/Slime';
import { makeRecord } from './engine/makeRecord';

const HP = 1000;
const MINOR = 1001;

/** Some monsters one behind the other, ahead of a hero with an attack of 100 and no luck. */
class Range {
  readonly monsters: Slime[] = [];

  constructor(readonly battle: HeadlessBattle) {
    const { game, manager } = battle;
    manager.skills.records.MySkillArr.length = 0;
    manager.skills.stats.PlayerAttr = { ...newAttrRecord(), ATK: 100, AtkCF: 10000, CritRate: 0, CritDmgCF: 5000 };
    game.speed.stopBgMove();
    for (const layer of game.layers.scrolling) layer.y = -400;
  }

  place(count: number, changes: Partial<MonsterConfig> = {}): void {
    const { game, manager } = this.battle;
    for (const monster of [...manager.monsters.SlimesArr]) monster.removeSelf();
    this.monsters.length = 0;
    const config = {
      ...(fm.GameCtrl.monsters.getMonsterById(MINOR) as MonsterConfig),
      Hp: HP,
      Skill: [],
      ElementResistance: [],
      ...changes,
    };
    for (let row = 0; row < count; row++) game.spawner.AddSlime(config, [2, row], 1, 0, (monster) => this.monsters.push(monster));
    this.battle.run(1, () => this.monsters.length === count);
  }

  fire(skill: number, changes: Partial<SkillRecord> = {}): void {
    const record = makeRecord(Cfg.get('CoreBullet', skill) as CoreBulletRow, 10001);
    const { node } = this.monsters[0] as Slime;
    const { NodeMap } = this.battle.game.layers;
    this.battle.manager.skills.firing.createSkill(
      { ...record, SkillCF: 10000, ExtraSkill: true, ...changes },
      { x: node.x + NodeMap.x, y: node.y + NodeMap.y - 150 },
    );
  }

  get lost(): number[] {
    return this.monsters.map((monster) => HP - monster.Hp);
  }
}

test('a hit takes life, and who has none left goes back to his pool', async () => {
  const range = new Range(await headlessBattle());
  range.place(3);
  range.fire(1001011);
  range.battle.run(1);
  expect(range.lost).toEqual([100, 0, 0]);
  range.place(3, { Hp: 50 });
  range.fire(1001011, { PenNum: 1 });
  range.battle.run(1);
  expect(range.monsters.map(({ IsDie, IsRemove }) => IsDie && IsRemove)).toEqual([true, true, false]);
  // Whoever comes back from the pool has nothing of his last life.
  range.place(3);
  expect(range.monsters.map(({ Hp, IsDie, node }) => [Hp, IsDie, node.opacity, node.angle + 0])).toEqual(
    Array(3).fill([HP, false, 255, 0]),
  );
});
