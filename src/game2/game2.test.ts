import { beforeAll, expect, test } from 'vitest';
import { loadTables, serveBuilt } from '../content.fixture';
import { seeded, setSources } from '../engine';
import { E_Game2EntityState, E_Game2EntityType, E_Game2Outcome, E_Game2ShapeType, FOE_TEAM, LOGIC_FRAME } from './control/Game2Const';
import { Game2ScenarioCtrl } from './control/Game2ScenarioCtrl';
import { RenderProperty } from './control/RenderProperty';
import { Game2Entity } from './role/Game2Entity';
import { E_Game2SkillAddAttribute, newSkillAddAttribute } from './skill/Game2SkillAddAttribute';
import { SkillAbilityLaser } from './skill/SkillAbilityLaser';
import type { SkillEntity } from './skill/SkillEntity';
import { SkillEntityArcaneMissiles } from './skill/SkillEntityArcaneMissiles';
import { SkillEntityFireBall } from './skill/SkillEntityFireBall';
import { SkillEntityIcePiton } from './skill/SkillEntityIcePiton';
import { SkillEntityLaser } from './skill/SkillEntityLaser';
import { SkillEntityMelee } from './skill/SkillEntityMelee';
import { RectIntersectionFactory } from './skill/shapeTests';
import { towards } from './skill/towards';

beforeAll(() => {
  serveBuilt();
  loadTables();
});

type Lead = (battle: Game2ScenarioCtrl) => readonly [x: number, y: number];

const upwards: Lead = () => [0, -1];
/** Keeps away from monsters that are near. Without any goes on up the field. */
const carefully: Lead = ({ hero, enemiesNear, roleMap }) => {
  if (!hero) return [0, 0];
  const near = enemiesNear.call({ roleMap }, hero.team, hero, 190);
  if (near.length) return near.reduce(([x, y], role) => [x + hero.x - role.x, y + hero.y - role.y], [375 - hero.x, 0]);
  return enemiesNear.call({ roleMap }, hero.team, hero, 350).length ? [0, 0] : [0, -1];
};

/** Shared, because the game also begins each run in the same place. */
const battle = new Game2ScenarioCtrl();

/** Plays a run to its end, in frames of `dt` seconds. Returns the outcome, the number of steps and the hero's hp. */
function play(lead: Lead, dt: number, seed = 1) {
  setSources({ random: seeded(seed) });
  battle.onBeforeGameStart();
  for (let time = 0; time < 300 && battle.outcome === E_Game2Outcome.Fighting; time += dt) {
    [battle.mx, battle.my] = lead(battle);
    battle.moving = true;
    battle.update(dt);
  }
  return { outcome: battle.outcome, steps: battle._cmdSn, hp: battle.hero?.hp ?? 0, x: battle.hero?.x, foes: battle.roleMap.size };
}

test('a careful hero wins, a hero who only runs loses, and drawing does not affect the result', () => {
  const won = play(carefully, 1 / 60);
  expect(won).toMatchObject({ outcome: E_Game2Outcome.Won, foes: 1 });
  expect(play(carefully, 1 / 25)).toEqual(won);
  expect(play(carefully, 1 / 60, 2)).not.toEqual(won);
  expect(play(upwards, 1 / 60)).toMatchObject({ outcome: E_Game2Outcome.Lost, hp: 0 });
});

test('after a long interruption the battle continues at normal speed', () => {
  const battle = new Game2ScenarioCtrl();
  battle.onBeforeGameStart();
  battle.update(60);
  for (let i = 0; i < 20; i++) battle.update(0);
  expect(battle._cmdSn).toBe(5);
});

test('a monster that sees the hero comes and strikes once a second, but not a hero who is gone by then', () => {
  const hits = (distance: number, flees = false): number => {
    const battle = new Game2ScenarioCtrl();
    // No other monsters come.
    battle.areaIndex = 99;
    const hero = new Game2Entity(1, battle, 375, 0);
    Object.assign(hero, { isHero: true, entityType: E_Game2EntityType.Hero, hp: 1000 });
    const foe = new Game2Entity(101, battle, 375, -distance);
    foe.init(false, 100, FOE_TEAM);
    battle.roleMap.set(1, hero).set(101, foe);
    for (let i = 0; i < 100; i++) {
      battle.step();
      if (flees && foe.machine.current.name === E_Game2EntityState.Attack) hero.y += 50;
    }
    return (1000 - hero.hp) / foe.attack;
  };
  expect([hits(200), hits(200, true), hits(800)]).toEqual([4, 0, 0]);
});

test('a monster that was hit from afar comes running', () => {
  const battle = new Game2ScenarioCtrl();
  battle.areaIndex = 99;
  const hero = new Game2Entity(1, battle, 375, 0);
  Object.assign(hero, { isHero: true, entityType: E_Game2EntityType.Hero });
  const foes = [101, 102].map((uid) => new Game2Entity(uid, battle, 375, uid === 101 ? -1200 : 1200));
  for (const role of [hero, ...foes]) battle.roleMap.set(role._uid, role);
  for (const foe of foes) Object.assign(foe, { team: FOE_TEAM, hp: 1000 });
  foes[0]?.getDamage(1);
  for (let i = 0; i < 20; i++) battle.step();
  // Faster than the hero, who would leave it behind.
  expect(foes.map(({ y }) => 1200 - Math.abs(y) > 20 * LOGIC_FRAME * hero.speed)).toEqual([true, false]);
});

test('a ray stays between a hero who runs and its target', () => {
  const battle = new Game2ScenarioCtrl();
  const [hero, foe] = [0, -200].map((y, i) => new Game2Entity(1 + i, battle, 375, y)) as [Game2Entity, Game2Entity];
  foe.hp = 1000;
  battle.roleMap.set(1, hero).set(2, foe);
  const ray = new SkillEntityLaser(hero, foe);
  battle.addSkillEntity(ray);
  battle.logicFrame();
  hero.move(1, 0);
  foe.move(-1, 0);
  battle.logicFrame();
  expect([ray.x > 375, ray.x, ray.targetX.logic]).toEqual([true, hero.x, foe.x]);
});

test('skills turn by the shorter way round', () => {
  const angle = new RenderProperty();
  angle.hardSet(350);
  angle.set(10);
  expect(angle.getAnglerRenderV(0.5) % 360).toBe(0);
});

test('the fewer monsters there are, the faster they come', () => {
  const way = (others: number): number => {
    const battle = new Game2ScenarioCtrl();
    battle.areaIndex = 99;
    const hero = new Game2Entity(1, battle, 375, 0);
    hero.isHero = true;
    battle.roleMap.set(1, hero);
    // The others are too far away to see the hero.
    for (let i = 0; i <= others; i++) {
      const foe = new Game2Entity(101 + i, battle, 375, -600 - 1000 * i);
      foe.init(false, 100, FOE_TEAM);
      battle.roleMap.set(101 + i, foe);
    }
    for (let i = 0; i < 20; i++) battle.step();
    return 600 + (battle.roleMap.get(101)?.y ?? 0);
  };
  expect(way(0)).toBeGreaterThan(1.5 * way(4));
});

const ahead = (...distances: number[]) => distances.map((distance) => [375, -distance] as const);

test.each<[string, (hero: Game2Entity, first: Game2Entity) => SkillEntity, (readonly [number, number])[], number[]]>([
  ['the ray hits its target five times', (hero, first) => new SkillEntityLaser(hero, first), ahead(200, 100), [5, 0]],
  [
    'the fire ball hits two that stand together, and its blast both again',
    (hero) => new SkillEntityFireBall(hero),
    [
      [355, -100],
      [395, -100],
      [375, -400],
    ],
    [2, 2, 0],
  ],
  [
    'ice pierces four monsters',
    (hero, first) => new SkillEntityIcePiton(hero, hero, towards(hero, first), 0),
    ahead(100, 200, 300, 400, 500),
    [1, 1, 1, 1, 0],
  ],
  [
    'ice flies to its target, also beside the hero',
    (hero, first) => new SkillEntityIcePiton(hero, hero, towards(hero, first), 0),
    [
      [600, 30],
      [375, -300],
    ],
    [1, 0],
  ],
  [
    'ice splits into two halves, which can pierce again',
    (hero, first) => new SkillEntityIcePiton(hero, hero, towards(hero, first), 1),
    [...ahead(100, 140, 180, 300), [455, -492], [375, -500]],
    [1, 1, 1, 3, 1, 0],
  ],
  [
    'a swing hits monsters at its edge, and none behind the hero',
    (hero, first) => new SkillEntityMelee(hero, first),
    [
      [375, -150],
      [439, -77],
      [375, 100],
    ],
    [1, 1, 0],
  ],
  ['a missile finds its target', (hero, first) => new SkillEntityArcaneMissiles(hero, first), ahead(300), [1]],
  [
    'a missile jumps to and fro between enemies that are near',
    (hero, first) => new SkillEntityArcaneMissiles(hero, first),
    ahead(300, 800, 1500),
    [7, 7, 0],
  ],
])('%s', (_, release, places, hits) => {
  const battle = new Game2ScenarioCtrl();
  const hero = new Game2Entity(1, battle, 375, 0);
  battle.roleMap.set(1, hero);
  const foes = places.map(([x, y], i) => {
    const foe = new Game2Entity(101 + i, battle, x, y);
    Object.assign(foe, { team: FOE_TEAM, hp: 1000, hpMax: 1000 });
    // These monsters do nothing.
    foe.decide = hero.decide;
    battle.roleMap.set(foe._uid, foe);
    return foe;
  });
  battle.logicFrame();
  battle.addSkillEntity(release(hero, foes[0] as Game2Entity));
  for (let i = 0; i < 100; i++) battle.logicFrame();
  expect(foes.map(({ hp }) => (1000 - hp) / 32)).toEqual(hits);
});

test('the hero looks where he runs, and stops at the edge of the field', () => {
  const hero = new Game2Entity(1, new Game2ScenarioCtrl(), 375, 0);
  for (let i = 0; i < 99; i++) hero.move(-1, 0);
  expect([hero.unitFoward, hero.x]).toEqual([-1, 0]);
  // A trembling finger does not turn him.
  hero.move(1, -9);
  expect(hero.unitFoward).toBe(-1);
});

test('a fire ball is faster than the hero', () => {
  const hero = new Game2Entity(1, new Game2ScenarioCtrl(), 375, 0);
  hero.move(0, -1);
  expect(new SkillEntityFireBall(hero).moveSpeed).toBeGreaterThan(hero.speed);
});

test('a skill gets the bonuses of its family and its own', () => {
  const ability = new SkillAbilityLaser(new Game2Entity(1, new Game2ScenarioCtrl(), 0, 0));
  Object.assign(ability, { skillFamily: 7, id: 701 });
  ability.owner.skillAttrAdds.set(7, { ...newSkillAddAttribute(), CDCF: 200 });
  ability.owner.skillAttrAdds.set(701, { ...newSkillAddAttribute(), CDCF: 50, RngCF: 10 });
  expect([E_Game2SkillAddAttribute.CDCF, E_Game2SkillAddAttribute.Rng].map((key) => ability.getSkillAttrAdd(key))).toEqual([250, 0]);
});

test.each([
  ['its neighbour', E_Game2ShapeType.Rect, { x: 20, y: 0, width: 20, height: 10 }, true],
  ['a line across it', E_Game2ShapeType.Line, { x: -20, y: -20, x1: 20, y1: 20 }, true],
  ['a line past its corner', E_Game2ShapeType.Line, { x: 0, y: 20, x1: 20, y1: 0 }, false],
  ['a point beside it', E_Game2ShapeType.Point, { x: 11, y: 0 }, false],
] as const)('a rectangle and %s', (_, kind, shape, meets) => {
  expect(RectIntersectionFactory[kind]({ x: 0, y: 0, width: 20, height: 10 }, shape)).toBe(meets);
});
