import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { E_MonsterType } from '../../../../../content/enums';
import type { GameNode } from '../../../../engine';
import { Cfg, soundMgr } from '../../../../framework';
import { E_AudioKey } from '../../../../modules/shared/E_Common';
import type { BuffRecord } from '../../../contracts';
import { E_EffectId } from '../../../data/enums';
import { Effect } from '../../../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../../../headless.fixture';
import { HpBar } from '../../../ui/HpBar';
import type { Hero } from '../../Hero';
import type { Slime } from '../Slime';

// Monsters that stand still, unless a skill moves them.
const [MINOR, ELITE] = [1003, 1011];
let battle: HeadlessBattle;
let hero: Hero;

/** A field without monsters or scrolling, and a hero who does not fight. */
beforeAll(async () => {
  battle = await headlessBattle({ rows: { Area: [{ Id: 1, Stage: 1, Area: 1 }] } });
  battle.manager.skills.records.MySkillArr.length = 0;
  battle.game.speed.stopBgMove();
  hero = battle.game.HeroObj as Hero;
  // The hero stands on the first line; the lines ahead are empty.
  for (const layer of battle.game.layers.scrolling) layer.y = -1200;
  for (const line of [1, 2, 3, 4]) battle.game.cells.createNullSlimes(line);
  battle.run(1);
});

beforeEach(() => {
  for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  battle.manager.pools.clearNodePool();
  hero.life.HeroFullHp();
});

/** Places a monster at this distance from the hero, with these rows as its only skills. */
function place(x: number, height: number, skills: number[] = [], id = MINOR): Slime {
  const { game, manager } = battle;
  const from = manager.HeroNodeMapPos;
  game.arrivals.createMonster(id, { x: from.x + x, y: from.y + height });
  const monster = manager.monsters.SlimesArr.at(-1) as Slime;
  monster.casts.reset();
  // Created monsters need a moment to appear.
  battle.run(1);
  for (const skill of skills) monster.casts.ShootBossSkillType(skill);
  return monster;
}

/** Number of nodes, without empty holders, which stay for the next effects. */
const countOf = (node: GameNode): number => node.childNodes.reduce((sum, child) => sum + countOf(child), node.components.length && 1);

/** The monster's position relative to the hero, at every frame. */
function follow({ node }: Slime, seconds: number, look?: () => void): { x: number; y: number }[] {
  const way: { x: number; y: number }[] = [];
  battle.run(seconds, () => {
    const from = battle.manager.HeroNodeMapPos;
    way.push({ x: node.x - from.x, y: node.y - from.y });
    look?.();
    return false;
  });
  return way;
}

const at = (way: { x: number; y: number }[], seconds: number): number[] => {
  const { x = 0, y = 0 } = way[Math.round(seconds * 60)] ?? {};
  return [x, y];
};
const near = (value: number | undefined, wanted: number, by = 12): void =>
  expect(Math.abs((value ?? Number.NaN) - wanted)).toBeLessThan(by);

type Case = [name: string, monster: number, skill: number, x: number, height: number, check: (monster: Slime) => void];

const cases: Case[] = [
  [
    'to and fro',
    MINOR,
    3301,
    0,
    400,
    (monster) => {
      const way = follow(monster, 5);
      // Two seconds there, a rest, and two seconds back.
      near(at(way, 1)[0], -110);
      near(at(way, 2.2)[0], -220);
      near(at(way, 4.4)[0], 0);
      // A stunned monster stands still.
      monster.buffs.vertigoTime = 1;
      const stunned = follow(monster, 0.9);
      expect(stunned.at(-1)).toEqual(stunned[0]);
    },
  ],
  [
    'to and fro at the edge of the way',
    MINOR,
    3301,
    -280,
    400,
    (monster) => {
      const way = follow(monster, 5);
      near(Math.min(...way.map(({ x }) => x)), -340);
      near(at(way, 2.2)[0], -180);
      near(at(way, 4.4)[0], -280);
    },
  ],
  [
    'a loop',
    MINOR,
    3201,
    -300,
    400,
    (monster) => {
      const way = follow(monster, 1);
      near(Math.max(...way.map(({ x }) => x)), 310);
      expect([monster.moves.isTeleporting, monster.boxCollider?.enabled]).toEqual([false, true]);
    },
  ],
  [
    'wandering',
    MINOR,
    2001,
    280,
    400,
    (monster) => {
      // The monster looks where it goes.
      const face = monster.node.find('scale', 'clip');
      const looks: number[] = [];
      const xs = follow(monster, 12, () => looks.push(face?.scaleX ?? 0)).map(({ x }) => x);
      const isBackwards = (x: number, i: number): boolean => (x - (xs[i - 1] ?? x)) * (looks[i] ?? 0) < 0;
      expect(xs.filter(isBackwards).length).toBeLessThan(3);
      near(xs[30], 280, 1);
      expect(new Set(xs.map(Math.round)).size).toBeGreaterThan(50);
      expect(Math.max(...xs.map(Math.abs))).toBeLessThanOrEqual(300);
    },
  ],
  ...[-1, 1].map(
    (side): Case => [
      `wandering at the ${side < 0 ? 'left' : 'right'} edge`,
      MINOR,
      2001,
      290 * side,
      400,
      (monster) => {
        const xs = follow(monster, 12).map(({ x }) => x * side);
        expect(Math.max(...xs)).toBe(300);
        expect(xs.filter((x) => x === 300).length).toBeLessThan(5);
      },
    ],
  ),
  [
    'the flight of the treasure mushroom, which stays on the screen',
    MINOR,
    2002,
    0,
    200,
    (monster) => {
      const way = follow(monster, 3);
      expect(way.at(-1)?.y).toBeGreaterThan(250);
      monster.node.y += 560 - monster.ScreenPosY;
      const heights: number[] = [];
      follow(monster, 6, () => heights.push(monster.ScreenPosY));
      expect(Math.max(...heights)).toBeLessThan(570);
    },
  ],
  [
    'a jump at the hero, wherever he is',
    MINOR,
    3101,
    200,
    415,
    (monster) => {
      const { Atk } = monster;
      // It is angry, and blinks, before it jumps.
      const colors = new Set<number>();
      const way = follow(monster, 0.5, () => colors.add(monster.cLoader.node.color));
      expect(monster.cLoader.url).toBe(Cfg.get('Effect', Cfg.get('Pokedex', monster.Config.Avatar)?.AngryAnim ?? 0)?.Path);
      near(at(way, 0.4)[1], 420, 1);
      expect(colors.size).toBe(2);
      monster.life.reduceHp({ harm: 1, isCrit: false });
      battle.run(1.2, () => monster.IsDie);
      expect(monster.IsDie).toBe(true);
      expect(battle.game.layers.NodeFollow.getComponentsInChildren(HpBar).filter(({ node }) => node.active)).toEqual([]);
      near(hero.life.RealHpAll - hero.life.RealHp, 0.25 * Atk, 0.01);
    },
  ],
  [
    'a jump straight down',
    MINOR,
    3102,
    0,
    350,
    (monster) => {
      // Only at a hero below it.
      hero.node.x = -250;
      battle.run(0.3);
      expect(monster.moves.isJumping).toBe(false);
      hero.node.x = 0;
      battle.run(0.3);
      expect(monster.moves.isJumping).toBe(true);
      hero.node.x = -250;
      near(follow(monster, 1.5).at(-1)?.y, 350 - 520);
      // It has calmed down.
      expect(monster.cLoader.url).toBe(Cfg.get('Effect', Cfg.get('Pokedex', monster.Config.Avatar)?.IdleAnim ?? 0)?.Path);
      expect([monster.moves.isJumping, monster.IsDie, hero.life.RealHp]).toEqual([false, false, hero.life.RealHpAll]);
    },
  ],
  [
    "a jump that the monster's death prevents",
    MINOR,
    3101,
    0,
    415,
    (monster) => {
      battle.run(0.3);
      monster.life.monDie();
      expect(hero.life.RealHp).toBe(hero.life.RealHpAll);
    },
  ],
  [
    'a sprint past the hero',
    ELITE,
    2101,
    300,
    400,
    (monster) => {
      const hit = (): void => monster.life.reduceHp({ harm: 1, isCrit: false });
      monster.buffs.vertigoTime = 0.4;
      hit();
      near(follow(monster, 0.5).at(-1)?.y, 400, 1);
      // After a hit the monster runs nearer, then rests. Further hits do not drive it on, and a stun does not stop it.
      hit();
      follow(monster, 0.2);
      hit();
      monster.buffs.vertigoTime = 0.5;
      near(follow(monster, 0.8).at(-1)?.y, 400 - 440 * 0.3);
      hit();
      near(follow(monster, 0.5).at(-1)?.y, 400 - 440 * 0.3);
      monster.node.y -= 120;
      battle.run(3);
      // Below the hero the sprint does not start again.
      near(follow(monster, 3).at(-1)?.y, -440 * 0.3, 30);
      expect(monster.skeleton?.animation).toBe('idle');
    },
  ],
  [
    'a leap away from hits',
    ELITE,
    1201,
    100,
    300,
    (monster) => {
      monster.life.reduceHp({ harm: monster.MaxHp * 0.2, isCrit: false });
      near(follow(monster, 0.3).at(-1)?.y, 300, 1);
      monster.life.reduceHp({ harm: monster.MaxHp * 0.2, isCrit: false });
      expect(follow(monster, 0.3).at(-1)?.y).toBeGreaterThan(500);
      expect(monster.boxCollider?.enabled).toBe(true);
      // The next leap takes as many hp again.
      const height = follow(monster, 0.5).at(-1)?.y ?? 0;
      monster.life.reduceHp({ harm: 1, isCrit: false });
      near(follow(monster, 0.3).at(-1)?.y, height, 1);
    },
  ],
  [
    'two leaps ahead of a hero who has passed',
    ELITE,
    1201,
    100,
    300,
    (monster) => {
      const leaps = [1, 2, 3].map(() => {
        // Just below the screen.
        monster.node.y = battle.manager.HeroNodeMapPos.y - 420;
        return (follow(monster, 0.3).at(-1)?.y ?? 0) > 0;
      });
      expect(leaps).toEqual([true, true, false]);
    },
  ],
  [
    'a ghost',
    MINOR,
    1501,
    300,
    600,
    (monster) => {
      const way = follow(monster, 6);
      // The hero stands still: the ghost first comes down, then moves to his side.
      near(at(way, 1)[0], 300, 1);
      near(at(way, 1)[1], 415, 30);
      near(way.at(-1)?.y, 50, 40);
    },
  ],
];

test.each(cases)('%s; reused monsters stand still', (_, id, skill, x, height, check) => {
  const { layers } = battle.game;
  const count = (): number => countOf(layers.NodeMap) + countOf(layers.NodeFollow);
  hero.node.x = 0;
  const before = count();
  const monster = place(x, height, [skill], id);
  const { node } = monster;
  check(monster);
  hero.node.x = 0;
  monster.removeSelf();
  battle.run(2);
  expect(count()).toBeLessThanOrEqual(before);
  const next = place(0, 400, [], id);
  expect(next.node).toBe(node);
  const way = follow(next, 2);
  expect([way[0], hero.ghosts.getSetGhostEndPos('x')?.uuids]).toEqual([way.at(-1), ['x']]);
  hero.ghosts.resetGhostEndPos('x');
});

test('monsters can teleport others ahead, and called monsters walk down the field', () => {
  const other = place(0, 200);
  const [count = 0] = [Cfg.get('MonsterSkill', 501)?.CF1];
  expect(count).toBeGreaterThan(0);
  const caller = place(200, 300, [501], ELITE);
  const heard = vi.spyOn(soundMgr, 'playEffect');
  const flashes = (): number => battle.game.layers.NodeFollow.getComponentsInChildren(Effect).length;
  const before = flashes();
  expect(battle.run(4, () => other.moves.isTeleporting)).toBe(true);
  expect([flashes() - before, heard.mock.calls.flat()]).toEqual([1, [E_AudioKey.TELEPORT]]);
  heard.mockRestore();
  const flashed = vi.spyOn(battle.manager.effects, 'playMcOrSpine');
  battle.run(0.2);
  // Another flash where it appears.
  expect(flashed).toHaveBeenCalledWith(E_EffectId.Teltport2, other.node, expect.anything(), null, expect.anything());
  flashed.mockRestore();
  near(follow(caller, 0.1).at(-1)?.y, 300, 1);
  expect(follow(other, 0.1).at(-1)?.y).toBeGreaterThan(400);
  caller.moves.Summon2Move(120);
  battle.run(0.2);
  expect(caller.skeleton?.animation).toBe('run');
  const called = place(-200, 600);
  called.moves.Summon2Move(120);
  // Effects of buffs move with the monster.
  const chill = Cfg.get('Buff', 1003);
  called.buffs.addBuff([{ ...chill, range: 10_000, Time: 0 } as unknown as BuffRecord], 'shot');
  const { depth } = called.node;
  near(follow(called, 1).at(-1)?.y, 480);
  // Nearer monsters are drawn in front of others.
  expect(called.node.depth).toBeGreaterThan(depth);
  called.buffs.vertigoTime = 1;
  const stunned = follow(called, 0.5);
  expect(stunned.at(-1)).toEqual(stunned[0]);
  called.buffs.vertigoTime = 0;
  const [look] = battle.game.layers.NodeFollow.getChild(`effect_${chill?.PrefabUrl}`)?.childNodes ?? [];
  expect([look?.x, look?.y]).toEqual([called.node.x, called.node.y]);
});

test('monsters into which another one splits land ahead of it, and cannot be hurt before', () => {
  const { game, manager } = battle;
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(MINOR, { x, y: y + 200 }, [3]);
  const monster = manager.monsters.SlimesArr.at(-1) as Slime;
  const rates = [0.2, 0.8].map((seconds) => {
    battle.run(seconds);
    monster.life.reduceHp({ harm: 1, isCrit: false });
    return monster.MonsHpRate;
  });
  expect(rates).toEqual([1, expect.toSatisfy((rate) => rate < 1)]);
  expect(monster.node.y).toBeGreaterThan(y + 250);
});

test('monsters that are called in a row walk on when they have appeared', () => {
  const { game, manager } = battle;
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.monsterSummon3(MINOR, { x, y: y + 600 }, 3, 120);
  const row = manager.monsters.SlimesArr.slice(-3).map(({ node }) => node);
  expect(new Set(row.map((node) => node.x)).size).toBe(3);
  battle.run(1.8);
  for (const node of row) near(node.y, y + 480);
});

test.each([
  ['a small monster', E_MonsterType.Minor, 12, 12],
  ['an elite less', E_MonsterType.Elite, 6, 4],
  ['no boss', E_MonsterType.Boss, 0, 0],
])('skills pull and push %s', (_, type, pull, push) => {
  const monster = place(0, 300);
  const { node, pursuit } = monster;
  const { x, y } = node;
  monster.MonsterType = type;
  pursuit.bePullToPos({ x: x + 100, y }, 12);
  expect([node.x, node.y]).toEqual([x + pull, y]);
  pursuit.beRepel({ x: node.x + 100, y }, 12);
  expect([node.x, node.y]).toEqual([x + pull - push, y]);
});

test('monsters teleport well ahead of the hero', () => {
  const { monsters, HeroNodeMapPos } = battle.manager;
  // Each place is taken once.
  const places = Array.from({ length: 20 }, () => monsters.getTPFinalPos() ?? []).flat();
  expect(places.length).toBeGreaterThan(5);
  expect(Math.min(...places.map(({ y }) => y - HeroNodeMapPos.y))).toBeGreaterThan(200);
});

test('no push lifts a monster off the field, where nothing could hit it', () => {
  const monster = place(0, 400);
  const { node, pursuit } = monster;
  const push = (): void => pursuit.bePullToPos({ x: node.x, y: node.y + 1000 }, 60);
  for (let i = 0; i < 20; i++) push();
  near(monster.ScreenPosY, 600, 1);
  // One that is still on its way to the field is not pulled down.
  node.y += 200;
  push();
  near(monster.ScreenPosY, 800, 1);
});
