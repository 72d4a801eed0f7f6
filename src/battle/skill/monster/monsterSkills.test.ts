import { expect, test } from 'vitest';
import { Cfg } from '../../../framework';
import { GameConfig } from '../../data/GameConfig';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import type { Slime } from '../../role/monster/Slime';
import { MonSkill } from './MonSkill';

const [MINOR, ELITE] = [1001, 1011];

/** A field on which nobody stands, nothing moves, and the hero does not fight. */
async function emptyField(): Promise<HeadlessBattle> {
  const battle = await headlessBattle({ rows: { Area: [{ Id: 1, Stage: 1, Area: 1 }] } });
  battle.manager.skills.records.MySkillArr.length = 0;
  battle.game.speed.stopBgMove();
  return battle;
}

/** Somebody above the hero whose only skill is this one. */
function place({ game, manager }: HeadlessBattle, id: number, skill: number, height = 300): Slime {
  const { x, y } = manager.HeroNodeMapPos;
  game.spawner.createMonster(id, { x, y: y + height });
  const monster = manager.monsters.SlimesArr.at(-1) as Slime;
  monster.casts.reset();
  monster.casts.ShootBossSkillType(skill);
  return monster;
}

const casts = ({ game }: HeadlessBattle): MonSkill[] =>
  [game.layers.NodeMap, game.layers.NodeHammer].flatMap((layer) => layer.childNodes.flatMap((node) => node.getComponent(MonSkill) ?? []));

/** Strikes that are warned of: least seconds from the first sight to the wound. */
const strikes: [name: string, skill: number, monster: number, warned: number][] = [
  ['a ball falls down its lane', 201, MINOR, 1],
  ['balls of an elite', 211, ELITE, 1],
  ['lightning on the hero', 301, MINOR, 0.9],
  ['lightning of an elite', 311, ELITE, 0.9],
  ['a strip on the ground', 401, MINOR, 0.8],
  ['ice that is thrown', 601, MINOR, 1],
  ['ice on the ground', 611, ELITE, 1],
  ['a shot that is aimed', 801, MINOR, 1],
  ['a kick', 9070, MINOR, 0.6],
  ['a stone', 1601, ELITE, 0.9],
  ['bullets', 1701, ELITE, 0],
];

test('every strike is seen before it hurts, hurts by its share, and leaves nothing on the field', async () => {
  const battle = await emptyField();
  const { life } = battle.game.HeroObj as NonNullable<typeof battle.game.HeroObj>;
  battle.run(1);
  for (const [name, skill, id, warned] of strikes) {
    life.HeroFullHp();
    const monster = place(battle, id, skill);
    expect(
      battle.run(6, () => casts(battle).length > 0),
      name,
    ).toBe(true);
    const { HeroNodeMapPos } = battle.manager;
    let seconds = 0;
    while (life.RealHp === life.RealHpAll && seconds < 12) {
      // He walks into what does not come to him.
      const [cast] = casts(battle);
      if (cast && battle.game.HeroObj) battle.game.HeroObj.node.x = cast.node.x;
      battle.step();
      seconds += 1 / 60;
    }
    const share = (Cfg.get('MonsterSkill', skill)?.CF1 ?? 0) / 10_000;
    // Two marks may lie on each other.
    const hits = (life.RealHpAll - life.RealHp) / (monster.Atk * share);
    expect([1, 2], name).toContain(Math.round(1000 * hits) / 1000);
    expect(seconds, name).toBeGreaterThan(warned);
    monster.life.monDie();
    battle.run(12);
    expect(casts(battle), name).toEqual([]);
    expect(HeroNodeMapPos.y).toBe(battle.manager.HeroNodeMapPos.y);
  }
  expect(GameConfig.instance.IsHeroDie).toBe(false);
});
