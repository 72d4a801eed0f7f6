import { expect, test } from 'vitest';
import type { StageSkillRow } from '../../../auto/tables';
import { Cfg } from '../../../framework';
import { headlessBattle } from '../../headless.fixture';
import { convertPos } from '../../manager/positions';
import type { Hero } from '../../role/Hero';
import { MapSkill } from './MapSkill';
import { MapSkillWarn } from './MapSkillWarn';

const QUICKSAND = 32;

test('quicksand creeps on, and hurts a hero once, even if he comes back', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { hazards, layers, speed, HeroObj } = battle.game;
  const { life, node: hero } = HeroObj as Hero;
  const row = { ...(Cfg.get('StageSkill', QUICKSAND) as StageSkillRow), WarnTime: 100, XRand: [0, 0], YRand: [0, 0] };
  hazards.createMapSkill(row);
  battle.run(1, () => layers.NodeMapSkill.getComponentsInChildren(MapSkill).length > 0);
  const [sand] = layers.NodeMapSkill.getComponentsInChildren(MapSkill) as [MapSkill];
  const { y } = sand.node;
  battle.run(0.1);
  // It comes down more slowly than the map.
  expect(sand.node.y - y).toBeCloseTo((row.MoveSpeed - speed.MoveSpeed) / 10);
  const lost = [0, 300, 0].map((aside) => {
    const { x, y } = convertPos(layers.NodeMapSkill, hero);
    sand.node.setPosition(x + aside, y);
    // He is invincible for a moment after a hit.
    battle.run(aside ? 1.5 : 0.1);
    return life.RealHpAll - life.RealHp;
  });
  const [wound = 0] = lost;
  expect(wound).toBeGreaterThan(0);
  expect(lost).toEqual([wound, wound, wound]);
});

test('every attack of the map is announced, hurts who stays, and ends', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { hazards, layers, HeroObj } = battle.game;
  const { life } = HeroObj as Hero;
  /** Radius of the attacks, in relation to the size of their marks. */
  const sizes = new Set<number>();
  // The second time they are used again.
  for (const row of Cfg.allArr('StageSkill').flatMap((one) => [one, one])) {
    life.HeroFullHp();
    hazards.createMapSkill({ ...row, LockHero: [1, 1] });
    const [warning] = layers.NodeMapWarn.getComponentsInChildren(MapSkillWarn) as [MapSkillWarn];
    const mark = warning.node.scaleX;
    const looks = new Set<string>();
    const isHurt = (): boolean => {
      for (const { collider } of layers.NodeMapSkill.getComponentsInChildren(MapSkill)) sizes.add(Math.round(collider.radius / mark));
      looks.add([warning.warnNode.opacity, warning.warnNode.scaleX].join());
      return life.RealHp < life.RealHpAll;
    };
    expect([battle.run(row.WarnTime / 1000 - 0.1, isHurt), looks.size > 1], row.Name).toEqual([false, true]);
    expect(battle.run(0.5, isHurt), row.Name).toBe(true);
    expect(life.RealHpAll - life.RealHp, row.Name).toBeCloseTo((row.Harm / 10_000) * life.RealHpAll);
    expect(
      battle.run(20, () => !layers.NodeMapSkill.getComponentsInChildren(MapSkill).length),
      row.Name,
    ).toBe(true);
  }
  // Every mark is as large as its attack.
  expect([...sizes]).toEqual([92]);
});

test.each([31, 41, 51])('what has fallen (%i) does not hurt a hero who comes later', async (id) => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { hazards, layers, HeroObj } = battle.game;
  const { life, node: hero } = HeroObj as Hero;
  hazards.createMapSkill({ ...(Cfg.get('StageSkill', id) as StageSkillRow), LockHero: [1, 1] });
  hero.x += 300;
  const fallen = (): MapSkill[] => layers.NodeMapSkill.getComponentsInChildren(MapSkill);
  expect(battle.run(3, () => fallen().length > 0)).toBe(true);
  battle.run(0.2);
  expect(fallen()).toHaveLength(1);
  hero.x -= 300;
  battle.run(1);
  expect(life.RealHp).toBe(life.RealHpAll);
});
