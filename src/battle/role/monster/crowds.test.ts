import { beforeAll, expect, test, vi } from 'vitest';
import { T_GameMode } from '../../../modules/shared/E_Game';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import { grow } from '../../player.fixture';
import type { Hero } from '../Hero';
import type { Slime } from './Slime';

/** Skill row of monsters that come at the hero. */
const GHOST = 1503;
let battle: HeadlessBattle;
let monsters: Slime[];

/** The pet challenge, whose monsters come at the hero in a crowd. He does not fight. */
beforeAll(async () => {
  battle = await headlessBattle({ stage: 28, mode: T_GameMode.Pet, grow: (me) => grow(me, 28) });
  const { manager, game } = battle;
  // Skips the choices of cards at the beginning.
  for (let i = 0; i < 12; i++) {
    battle.run(0.2);
    await new Promise((next) => setTimeout(next));
  }
  game.HeroObj?.life.HeroInvincible(1000);
  manager.skills.firing.createSkill = () => {};
  expect(battle.run(30, () => manager.monsters.SlimesArr.length > 2)).toBe(true);
  battle.run(1);
  monsters = manager.monsters.SlimesArr;
});

test('monsters that were pushed walk around others again', () => {
  const [first, second] = monsters as [Slime, Slime];
  const { x, y } = first.node;
  first.pursuit.bePullToPos({ x, y: y + 100 }, 20);
  battle.step();
  second.pursuit.bePullToPos(first.node, 1e6);
  battle.run(2);
  expect(Math.hypot(first.node.x - second.node.x, first.node.y - second.node.y)).toBeGreaterThan(30);
});

test('a stunned monster does not jump ahead afterwards', () => {
  const { buffs, node } = monsters.at(-1) as Slime;
  buffs.vertigoTime = 1;
  const heights: number[] = [];
  battle.run(1.5, () => !heights.push(node.y));
  expect(heights[50]).toBe(heights[0]);
  expect(Math.max(...heights.slice(1).map((y, i) => Math.abs(y - (heights[i] ?? 0))))).toBeLessThan(20);
});

test('blows reach a hero who stands a little aside, but not farther', () => {
  const hurt = vi.spyOn((battle.game.HeroObj as Hero).life, 'reduceHp').mockImplementation(() => {});
  const [monster] = monsters as [Slime];
  const { node, casts, pursuit } = monster;
  casts.reset();
  pursuit.reset();
  const { x, y } = battle.manager.HeroNodeMapPos;
  const blows = [-90, -40, 40, 90].map((aside) => {
    node.setPosition(x + aside, y + 30);
    battle.run(0.5);
    hurt.mockClear();
    battle.run(4);
    return hurt.mock.calls.filter(([, by]) => by === monster).length;
  });
  expect(blows).toEqual([0, 2, 2, 0]);
});

test('an elite raises its arms before it strikes', () => {
  const { game, manager } = battle;
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(1011, { x, y: y + 150 });
  battle.run(1);
  const elite = manager.monsters.SlimesArr.find(({ Config }) => Config.Id === 1011) as Slime;
  elite.casts.reset();
  elite.pursuit.reset();
  const hurt = vi.spyOn((game.HeroObj as Hero).life, 'reduceHp').mockImplementation(() => {});
  const poses: (string | undefined)[] = [];
  expect(
    battle.run(6, () => {
      elite.node.setPosition(x, y + 150);
      poses.push(elite.skeleton?.animation);
      return hurt.mock.calls.some(([, by]) => by === elite);
    }),
  ).toBe(true);
  // He has time to get away.
  expect(poses.filter((pose) => pose === 'skill1').length).toBeGreaterThan(20);

  // One that falls meanwhile does not strike any more.
  for (const isSwinging of [false, true]) expect(battle.run(6, () => (elite.skeleton?.animation === 'skill1') === isSwinging)).toBe(true);
  hurt.mockClear();
  elite.life.monDie();
  battle.run(1);
  expect(hurt.mock.calls.filter(([, by]) => by === elite)).toEqual([]);
});

test('small monsters keep away from a large one, which runs', () => {
  const { game, manager } = battle;
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(1011, { x, y: y + 400 });
  battle.run(1);
  const elite = manager.monsters.SlimesArr.find(({ Config, IsDie }) => Config.Id === 1011 && !IsDie) as Slime;
  elite.casts.ShootBossSkillType(GHOST);
  const { node, pursuit } = monsters[1] as Slime;
  pursuit.bePullToPos(elite.node, 1e6);
  battle.run(2);
  expect(elite.skeleton?.animation).toBe('run');
  // Small ones come as near as 60 to each other.
  expect(Math.hypot(elite.node.x - node.x, elite.node.y - node.y)).toBeGreaterThan(80);
});
