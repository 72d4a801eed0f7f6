import { expect, test, vi } from 'vitest';
import { BossTrialMonster } from '../../../../content/tables';
import { Cfg } from '../../../framework';
import { T_GameMode } from '../../../modules/shared/E_Game';
import type { MonsterSkillRecord } from '../../contracts';
import { E_AreaMode, E_EffectId, E_HurtLabelType, E_PropType, SkillType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { Effect } from '../../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import { MonSkill } from '../../skill/monster/MonSkill';
import { Skill } from '../../skill/Skill';
import { HarmNode } from '../../ui/HarmNode';
import { HpBar } from '../../ui/HpBar';
import type { Hero } from '../Hero';
import { Boss } from './Boss';
import type { Slime } from './Slime';

/** A line's boss, who leaves coins. */
const boss = { BossConfig: [1021, 10_000, 10_000], DeadDrop: [1412] };

/** Lets an invincible hero, whose skills do no damage, meet the boss. */
async function meetBoss(): Promise<HeadlessBattle> {
  const battle = await headlessBattle({ rows: { Area: [{ Id: 1, Stage: 1, Area: 1, ...boss }] } });
  battle.game.HeroObj?.life.HeroInvincible(1000);
  for (const skill of battle.manager.skills.records.MySkillArr) skill.DmgCF = -9999;
  expect(battle.run(20, () => battle.game.bosses.BarBossHpActive)).toBe(true);
  return battle;
}

/** The part of the boss that is seen. It casts the skills. */
const figureOf = ({ game }: HeadlessBattle): Boss => game.layers.NodeMap.getComponentsInChildren(Boss).find(({ IsShow }) => IsShow) as Boss;

test('a boss casts different skills in turn, and calls others when it is weak', async () => {
  const battle = await meetBoss();
  const { game } = battle;
  const { shots, MaxHp, skeleton } = figureOf(battle);
  const casts = vi.spyOn(shots, 'shootSkillType');
  // The player has a moment to get ready.
  battle.run(0.8);
  expect(casts).not.toHaveBeenCalled();
  const seen = [0, 0.6].map((harm) => {
    game.bosses.reduceBossHp(harm * MaxHp);
    casts.mockClear();
    const poses = new Set<string | undefined>();
    battle.run(25, () => !poses.add(skeleton?.animation));
    expect(poses).toContain('skill1');
    const types = casts.mock.calls.map(([{ type }]) => type);
    return [new Set(types).size > 2, types.includes(SkillType.Summon2)];
  });
  expect(seen).toEqual([
    [true, false],
    [true, true],
  ]);
});

test.each([
  [1021, 1],
  [1023, 1.5],
])('the figure of boss %i has the size that is meant for it', async (id, size) => {
  const rows = { Area: [{ Id: 1, Stage: 1, Area: 1, BossConfig: [id, 10_000, 10_000] }] };
  expect(figureOf(await headlessBattle({ rows })).skeleton?.node.scaleX).toBe(size);
});

test('the figure of a boss is seen once, and turns white at hits', async () => {
  const battle = await meetBoss();
  const parts = battle.game.layers.NodeMap.getComponentsInChildren(Boss);
  const seen = parts.filter(({ node }) => node.opacity > 0);
  expect([parts.length, seen.length]).toEqual([3, 1]);
  battle.manager.skills.firing.createSkill = () => {};
  battle.run(3);
  const white = parts
    .filter(({ IsShow }) => !IsShow)
    .map((part) => {
      part.life.reduceHp({ harm: 1, isCrit: false }, 0);
      const { isWhite } = (seen[0] as Boss).hits;
      battle.run(1);
      return isWhite;
    });
  expect(white).toEqual([true, true]);
  // Its parts move together.
  const places = (): number[] => parts.map(({ node }) => node.x);
  const before = places();
  if (seen[0]) seen[0].node.x += 50;
  battle.step();
  expect(places()).toEqual(before.map((x) => x + 50));
});

test('numbers over a boss tell its losses, in grey if it resists, and letters that it is immune', async () => {
  const battle = await meetBoss();
  const { layers, bosses } = battle.game;
  battle.manager.skills.firing.createSkill = () => {};
  const part = figureOf(battle);
  Object.assign(part.MonsStat, { FireDmgDefenseCF: 5000, IceDmgImmune: 1 });
  const seen = [1, 2, 3].map((dmgType) => {
    // Numbers of earlier hits disappear.
    battle.run(1.5);
    const before = bosses.BossHpRate;
    part.life.reduceHp({ harm: 1000, isCrit: false, dmgType });
    const [{ label }] = layers.NodeHarm.getComponentsInChildren(HarmNode).slice(-1) as [HarmNode];
    return [label.text, label.node.color.toString(16), bosses.BossHpRate < before];
  });
  expect(seen).toEqual([
    ['1000', 'ffffff', true],
    ['1000', '898989', true],
    [E_HurtLabelType.M, 'ffffff', false],
  ]);
});

test('a boss burns in its middle, whichever part is hit, until it falls', async () => {
  const battle = await meetBoss();
  const { layers, bosses } = battle.game;
  const { manager } = battle;
  manager.skills.firing.createSkill = () => {};
  const parts = layers.NodeMap.getComponentsInChildren(Boss);
  const { node } = parts.find(({ IsShow }) => IsShow) as Boss;
  battle.run(3);
  const flames = (): Effect[] => layers.NodeFollow.getComponentsInChildren(Effect);
  expect(flames()).toEqual([]);
  for (const { buffs } of parts) buffs.addBuff([{ ...manager.rows.getBuffCfg(1001), range: 10_000, Time: 0 } as never], 'shot');
  battle.run(0.5);
  expect(flames().map((flame) => [flame.node.x, flame.node.y, flame.node.scaleX])).toEqual(parts.map(() => [node.x, node.y, 3]));
  bosses.reduceBossHp(1e9);
  battle.run(0.1);
  expect(flames()).toEqual([]);
});

test('a stunned boss casts nothing, whichever part was hit', async () => {
  const battle = await meetBoss();
  const casts = vi.spyOn(figureOf(battle).shots, 'shootSkillType');
  const [left] = battle.game.layers.NodeMap.getComponentsInChildren(Boss) as [Boss];
  const counts = [12, 0].map((seconds) => {
    left.buffs.vertigoTime = seconds;
    casts.mockClear();
    battle.run(11);
    return casts.mock.calls.length;
  });
  expect(counts).toEqual([0, expect.toSatisfy((count) => count > 0)]);
});

test('bosses on the way leave healing and experience, the last one neither', async () => {
  const rows = [1, 2, 3, 4].map((Area) => ({ Id: Area, Stage: 1, Area, ...(Area % 3 === 1 && { ...boss, DeadDrop: [1411, 1412] }) }));
  const battle = await headlessBattle({ rows: { Area: rows } });
  const { game, manager } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  manager.skills.firing.createSkill = () => {};
  const orbs = vi.spyOn(game.drops, 'createExp');
  const drops = vi.spyOn(game.drops, 'createBossDrop');
  const seen = [1, 2].map(() => {
    expect(battle.run(30, () => game.bosses.BarBossHpActive)).toBe(true);
    for (const spy of [orbs, drops]) spy.mockClear();
    game.bosses.reduceBossHp(1e9);
    battle.run(2);
    return [
      drops.mock.calls.some(([{ Type }]) => Type === E_PropType.Blood),
      orbs.mock.calls.some(([, worth]) => worth > 0),
      orbs.mock.calls.length > 5,
    ];
  });
  expect(seen).toEqual([
    [true, true, true],
    [false, false, true],
  ]);
});

test("a boss's fire comes down over the whole width of the field", async () => {
  const battle = await meetBoss();
  const { shots, casts, node } = figureOf(battle);
  casts.reset();
  const fire = casts.addMonsSkill(Cfg.get('MonsterSkill', 251)) as MonsterSkillRecord;
  const places = new Set<number>();
  for (let times = 0; times < 6; times++) {
    shots.shootSkillType(fire);
    battle.run(0.6);
    for (const shot of battle.game.layers.NodeMap.getComponentsInChildren(MonSkill)) places.add(Math.round(shot.node.x - node.x));
  }
  expect([Math.min(...places), Math.max(...places)]).toEqual([-240, 240]);
});

test.each([
  ['strips', 451],
  ['kicks', 1051],
  ['ice', 651],
  ['venom', 951],
  ['webs', 3051],
])("a boss's %s reach a hero below it", async (_, skill) => {
  const battle = await meetBoss();
  const { layers, HeroObj } = battle.game;
  const hero = HeroObj as Hero;
  const boss = figureOf(battle);
  boss.timeLineStart = false;
  const hits = [vi.spyOn(hero.life, 'reduceHp'), vi.spyOn(hero, 'addSkillCdRate')];
  boss.shots.shootSkillType(boss.casts.addMonsSkill(Cfg.get('MonsterSkill', skill)) as MonsterSkillRecord);
  boss.casts.reset();
  const isHit = battle.run(5, () => {
    const [shot] = layers.NodeMap.getComponentsInChildren(MonSkill);
    if (shot) hero.node.x = shot.node.x;
    return hits.some(({ mock }) => mock.calls.length > 0);
  });
  expect(isHit).toBe(true);
});

test.each([
  ['runs on', E_AreaMode.Normal],
  ['is stopped by the elite', E_AreaMode.Stop],
])('a stone falls on a hero who %s meanwhile', async (_, mode) => {
  const battle = await headlessBattle({ rows: { Area: [1, 2, 3].map((Area) => ({ Id: Area, Stage: 1, Area })) } });
  const { game, manager } = battle;
  const { life } = game.HeroObj as Hero;
  vi.spyOn(game.records, 'getAreaMode').mockReturnValue(mode);
  manager.skills.firing.createSkill = () => {};
  const { y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(1011, { x: 250, y: y + 1000 });
  const { casts, shots } = manager.monsters.SlimesArr.at(-1) as Slime;
  casts.reset();
  battle.run(1);
  shots.shootSkillType(casts.addMonsSkill(Cfg.get('MonsterSkill', 1603)) as MonsterSkillRecord);
  casts.reset();
  expect(battle.run(4, () => life.RealHp < life.RealHpAll)).toBe(true);
});

test('a sprint ends at a boss', async () => {
  const battle = await headlessBattle({ rows: { Area: [1, 2, 3].map((Area) => ({ Id: Area, Stage: 1, Area, ...(Area === 3 && boss) })) } });
  const { game } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  battle.manager.skills.firing.createSkill = () => {};
  game.HeroObj?.sprint.propSprint(20);
  expect(battle.run(20, () => game.bosses.BarBossHpActive)).toBe(true);
  expect([game.sprint.isRunning, game.speed.MoveSpeed]).toEqual([false, 0]);
});

test('a wounded boss can heal itself with a bottle', async () => {
  const battle = await meetBoss();
  const { bosses } = battle.game;
  const part = figureOf(battle);
  const { casts, shots, MaxHp } = part;
  battle.manager.skills.firing.createSkill = () => {};
  part.timeLineStart = false;
  battle.run(3);
  bosses.reduceBossHp(MaxHp / 2);
  const before = bosses.BossHpRate;
  shots.shootSkillType(casts.addMonsSkill(Cfg.get('MonsterSkill', 2551)) as MonsterSkillRecord);
  casts.reset();
  battle.run(0.7);
  expect(bosses.BossHpRate - before).toBeCloseTo(0.03);
});

test('monsters that fall beside a boss leave no experience', async () => {
  const battle = await meetBoss();
  const { game, manager } = battle;
  const { x, y } = manager.HeroNodeMapPos;
  const orbs = vi.spyOn(game.drops, 'createExp');
  battle.run(1);
  game.arrivals.createMonster(1003, { x: x + 200, y: y + 200 });
  const monster = manager.monsters.SlimesArr.at(-1);
  monster?.setExp(5);
  monster?.life.monDie();
  battle.run(1);
  expect([monster?.IsRemove, orbs.mock.calls]).toEqual([true, []]);
});

test('after a boss on the way monsters leave experience again', async () => {
  const rows = [1, 2, 3, 4, 5, 6].map((Area) => ({ Id: Area, Stage: 1, Area, ...(Area % 5 === 1 && boss) }));
  const battle = await headlessBattle({ rows: { Area: rows } });
  const { game, manager } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  manager.skills.firing.createSkill = () => {};
  expect(battle.run(20, () => game.bosses.BarBossHpActive)).toBe(true);
  battle.run(2);
  game.bosses.reduceBossHp(1e9);
  battle.run(3);
  const { x, y } = manager.HeroNodeMapPos;
  const orbs = vi.spyOn(game.drops, 'createExp');
  game.arrivals.createMonster(1003, { x, y: y + 500 });
  const monster = manager.monsters.SlimesArr.at(-1);
  monster?.setExp(5);
  monster?.life.monDie();
  battle.run(0.5);
  expect(orbs.mock.calls.map(([, exp]) => exp)).toEqual([5]);
});

test('the coins that a boss leaves lie ahead of the hero', async () => {
  const battle = await meetBoss();
  const { game, manager } = battle;
  const before = manager.MapNodeArr.length;
  game.bosses.reduceBossHp(1e9);
  battle.run(1.5);
  const ways = manager.MapNodeArr.slice(before).map(({ y }) => y - manager.HeroNodeMapPos.y);
  expect(ways.length).toBeGreaterThanOrEqual(6);
  expect(Math.min(...ways)).toBeGreaterThan(0);
});

test('a boss takes the monsters that it has called with it, bursts, and is gone soon after its fall, in slow motion too', async () => {
  const battle = await meetBoss();
  const { game, manager } = battle;
  const part = figureOf(battle);
  manager.summons.summonMons(part.node, [1, 2], [1001, 1001]);
  battle.run(0.5);
  const called = manager.monsters.SlimesArr.filter(({ IsSummon }) => IsSummon);
  expect(called).toHaveLength(2);
  for (const { life } of called) life.reduceHp({ harm: 1, isCrit: false });
  const bars = (): HpBar[] => game.layers.NodeFollow.getComponentsInChildren(HpBar).filter(({ node }) => node.active);
  expect(bars()).toHaveLength(2);
  const effects = vi.spyOn(manager.effects, 'playMcOrSpine');
  game.bosses.reduceBossHp(1e9);
  expect([...called.map(({ IsDie }) => IsDie), GameConfig.instance.TimeScale < 1]).toEqual([true, true, true]);
  battle.run(1.5);
  expect(called.map(({ IsRemove }) => IsRemove)).toEqual([true, true]);
  expect(bars()).toEqual([]);
  expect(part.node.isValid).toBe(true);
  expect(effects.mock.calls.filter(([id]) => id === E_EffectId.BossBlast).length).toBeGreaterThan(1);
  battle.run(0.7);
  expect(part.node.isValid).toBe(false);
});

test('when nobody is left after the last boss, the hero runs on to the gate without his shots', async () => {
  const battle = await meetBoss();
  const { game, manager } = battle;
  const shots = (): number => game.battlefield.getComponentsInChildren(Skill).length;
  manager.skills.learning.learnMoreSkill([2001, 3001, 4001, 5001, 6001, 7001]);
  battle.run(5);
  game.bosses.reduceBossHp(1e9);
  let before = 0;
  expect(
    battle.run(8, () => {
      if (manager.field.gameover) return true;
      before = shots();
      return false;
    }),
  ).toBe(true);
  expect([before > 0, shots()]).toEqual([true, 0]);
  // Behind the gate he leaves the screen.
  expect(battle.run(15, () => (game.HeroObj?.node.y ?? 0) > 600)).toBe(true);
});

test('a boss of the trial has the resistances and immunities of its buffs', async () => {
  // Half of the physical damage, and none by fire.
  const bosses = BossTrialMonster.rows.map((row) => ({ ...row, Buff: [1, 8] }));
  const { game } = await headlessBattle({ stage: 20, mode: T_GameMode.Boss, rows: { BossTrialMonster: bosses } });
  const [part] = game.layers.NodeMap.getComponentsInChildren(Boss);
  expect(part?.MonsStat).toMatchObject({ PhyDmgDefenseCF: 5000, FireDmgImmune: 1 });
});
