import type { CoreBulletRow } from '../../src/auto/tables';
import type { MonsterConfig } from '../../src/battle/contracts';
import { GameConfig } from '../../src/battle/data/GameConfig';
import { convertToCanvasPos } from '../../src/battle/manager/positions';
import type { Slime } from '../../src/battle/role/monster/Slime';
import type { Game } from '../../src/battle/scene/Game';
import { makeRecord } from '../../src/battle/skill/engine/makeRecord';
import { MonSkill } from '../../src/battle/skill/monster/MonSkill';
import { Skill } from '../../src/battle/skill/Skill';
import type { GameNode } from '../../src/engine';
import { Cfg, fm } from '../../src/framework';

const COLUMNS = 10;
const MONSTERS = 150;
const SHOTS = 300;
const BULLETS = 150;
const ORBS = 60;
const LIFE = 1e9;
/** Monster skill: the curtain of bullets that a boss fires. */
const CURTAIN = 1752;

export const things = MONSTERS + SHOTS + BULLETS + ORBS;

type Kind = new () => Skill | MonSkill;
const count = (kind: Kind, nodes: readonly GameNode[]): number =>
  nodes.reduce((sum, node) => sum + (node.active && node.getComponent(kind) ? 1 : count(kind, node.childNodes)), 0);

/** Fills a battle with monsters, shots, bullets and orbs. `step` runs one frame. */
export function fullField(game: Game, step: () => void) {
  const { layers, gameMgr } = game;
  // Stops the map and the hero's own skills.
  gameMgr.field.gameover = true;
  game.speed.stopBgMove();
  game.HeroObj?.life.HeroInvincible();
  GameConfig.instance.OpenAutoChooseSkill = true;
  for (const monster of [...gameMgr.monsters.SlimesArr]) monster.removeSelf();
  const monsters: Slime[] = [];
  const config = { ...(fm.GameCtrl.monsters.getMonsterById(1001) as MonsterConfig), Hp: LIFE };
  for (let i = 0; i < MONSTERS; i++) game.spawner.AddSlime(config, [0, 0], 1, 0, (monster) => monsters.push(monster));
  while (monsters.length < MONSTERS) step();
  for (const [i, { node }] of monsters.entries())
    node.setPosition((i % COLUMNS) * 65 - 300, Math.floor(i / COLUMNS) * 50 - layers.NodeMap.y);

  const shot = { ...makeRecord(Cfg.get('CoreBullet', 1001011) as CoreBulletRow, 10001), ExtraSkill: true, Spd: 300, Crit: 0.2 };
  let frames = 0;
  return {
    /** Replaces the shots, bullets and orbs that ended in the last frame. */
    refill(): void {
      frames += 1;
      for (let missing = Math.min(5, SHOTS - count(Skill, game.battlefield.childNodes)); missing > 0; missing--) {
        const { x, y } = convertToCanvasPos((monsters[(frames * 7 + missing * 3) % COLUMNS] as Slime).node);
        gameMgr.skills.firing.createSkill(shot, { x, y: y - 400 });
      }
      const shooter = monsters[(frames * 7) % MONSTERS] as Slime;
      if (frames % 10 === 0 && count(MonSkill, game.battlefield.childNodes) < BULLETS) shooter.casts.ShootBossSkillType(CURTAIN);
      const orbs = layers.NodeBulletArea.childNodes.length;
      if (orbs < ORBS) game.drops.createExp({ x: 300, y: (monsters[orbs] as Slime).node.y + 200 }, 5);
    },
    /** Total damage to the monsters. */
    get harm(): number {
      return monsters.reduce((sum, { Hp }) => sum + LIFE - Hp, 0);
    },
  };
}
