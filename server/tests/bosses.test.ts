import { beforeAll, beforeEach, expect, test } from 'vitest';
import { MOST_CUTS } from '../../content/limits';
import { E_ItemId } from '../../content/vocabulary';
import { now, numberOf, setOffset } from '../core/clock';
import { Red } from '../core/codes';
import type { Guild } from '../core/Guild';
import { readTables, rows } from '../core/tables';
import { daily, reds } from '../rules';
import { Solo } from './Solo';

const DAY = 86_400;
const WEEK = 7 * DAY;
let solo: Solo;
beforeAll(readTables);
beforeEach(() => {
  setOffset(0);
  // With 25 stages won, the boss trial and its stages 1 to 3 are open.
  solo = new Solo(26);
  Object.assign(solo, { testMode: false });
  solo.me.heroes[solo.me.hero] = { level: 25, star: 2 };
  solo.me.talent = 50;
});

const ask = (route: string, body: object = {}): Record<string, unknown> =>
  solo.ask(route, body).find((letter) => letter.route === route)?.body as Record<string, unknown>;
/** Fights for 60 seconds, so that a win is possible. */
function fight(Stage: number, Difficult: number, Result: number): Record<string, unknown> {
  ask('boss.trial.battle.start', { Stage, Difficult });
  if (solo.me.fight) solo.me.fight.at -= 60;
  return ask('boss.trial.battle.end', { FightTime: 50_000, Result, Codex: [ask('boss.trial.scene').BossId] });
}

test.each([
  ['the first difficulty', 1, 1, ''],
  ['the last open stage', 3, 1, ''],
  ['a stage too far', 4, 1, 'IS_UNLOCK'],
  ['a difficulty too high', 1, 2, 'IS_UNLOCK'],
  ['a difficulty that does not exist', 1, 5, 'PARAMS_ERROR'],
])('the boss trial starts or is refused: %s', (_, Stage, Difficult, refusal) => {
  const start = () => ask('boss.trial.battle.start', { Stage, Difficult });
  if (refusal) expect(start).toThrow(refusal);
  else expect(start()).toMatchObject({ UseCoreList: solo.me.team });
});

test('a first victory gives more than later ones and unlocks the next difficulty; a defeat gives nothing', () => {
  expect(fight(1, 1, 2).rewards).toEqual([]);
  // Who has fought a boss finds it in the codex.
  expect(solo.me.met).toEqual([ask('boss.trial.scene').BossId]);
  const { rewards } = fight(1, 1, 1);
  expect(rewards).toContainEqual({ ItemId: E_ItemId.Diamond, ItemCount: 30 });
  // The same end reported again, as after a lost answer.
  expect(ask('boss.trial.battle.end', { FightTime: 1, Result: 1, Codex: [] }).rewards).toEqual(rewards);
  expect(solo.me.items[E_ItemId.Diamond]).toBe(30);
  expect(fight(1, 1, 1).rewards).not.toContainEqual(expect.objectContaining({ ItemId: E_ItemId.Diamond }));
  expect(fight(1, 2, 1).rewards).toContainEqual({ ItemId: E_ItemId.Diamond, ItemCount: 35 });
  expect(ask('boss.trial.scene')).toMatchObject({ MaxStage: 1, MaxDifficult: 2 });
});

test('after the first victory, two sweeps a day are possible', () => {
  const sweep = () => ask('boss.trial.battle.sweep', { SweepCount: 1 });
  expect(sweep).toThrow('DATA_NOT_FOUND');
  fight(1, 1, 1);
  expect([sweep().SweepCount, sweep().SweepCount]).toEqual([1, 0]);
  expect(sweep).toThrow('TIMES_NOT_ENOUGH');
  // A repeated victory pays like one of them.
  expect(fight(1, 1, 1).rewards).toEqual([]);
});

test('when all floors of a challenge are cleared, it can only be swept', () => {
  const last = rows('Dungeon1Stage').length;
  solo.me.best.talent = last - 1;
  ask('talent.fight.start');
  solo.me.best.talent = last;
  expect(() => ask('talent.fight.start')).toThrow('IS_UNLOCK');
  ask('talent.fight.sweep');
  expect(ask('talent.fight.page')).toMatchObject({ MaxStage: last, MaxSweepTime: 2, SweepTime: 1 });
});

test('the reward for the best boss trial of a week comes by mail after the week', () => {
  fight(2, 1, 1);
  const mails = solo.me.mails.length;
  daily(solo.me, solo);
  expect(solo.me.mails).toHaveLength(mails);
  setOffset(WEEK);
  daily(solo.me, solo);
  daily(solo.me, solo);
  expect(solo.me.mails.map(({ title }) => title)).toContain('首领试炼排名奖励');
  expect(solo.me.mails).toHaveLength(mails + 1);
});

test('places in the boss trial stay when others have got their reward before', () => {
  fight(2, 1, 1);
  const better = { ...structuredClone(solo.me), userId: 2 };
  better.trial.best.score++;
  solo.people.set(2, better);
  setOffset(WEEK);
  daily(better, solo);
  setOffset(WEEK + 3600);
  daily(solo.me, solo);
  const [first, second] = [better, solo.me].map(({ mails }) => mails.find(({ title }) => title === '首领试炼排名奖励'));
  expect(second?.text).toContain('第2');
  expect(second?.reward).not.toEqual(first?.reward);
});

/** Makes the player a member of a new guild. */
function join(): Guild {
  const guild = solo.addGuild({ name: '', notice: '', flag: 1, flag2: 1, auto: true });
  solo.me.guildId = guild.id;
  return guild;
}

test.each([
  ['boss.trial.scene', 'BossId', WEEK],
  ['dragon.fight.info', 'DragonId', WEEK],
  ['guild.boss.page', 'BossId', DAY],
  ['guild.bargain.page', 'Reward', DAY],
])('there is something new every time: %s', (route, name, time) => {
  join();
  const [first, second] = [0, 1].map((n) => {
    setOffset(n * time);
    return ask(route)[name];
  });
  expect(second).not.toEqual(first);
});

test('who comes after the last possible cut of the guild bargain can buy without one', () => {
  const guild = join();
  solo.me.items[E_ItemId.Diamond] = 10_000;
  const cut = { userId: 2, n: 1, at: now() };
  guild.cuts = { day: numberOf('day'), list: Array(MOST_CUTS - 1).fill(cut) };
  expect(() => ask('guild.bargain.buy')).toThrow('请先砍一刀');
  guild.cuts.list.push(cut);
  ask('guild.bargain.buy');
  expect(() => ask('guild.bargain')).toThrow('今日砍价人数已满');
});

test('members can fight the guild boss twice a day, and damage unlocks boxes', () => {
  expect(() => ask('guild.boss.start')).toThrow('请先加入营地');
  join();
  solo.me.talent = 150;
  ask('guild.boss.start');
  expect(() => ask('guild.boss.end', { Damage: 1e9 })).toThrow('战斗结果异常');
  ask('guild.boss.end', { Damage: 2_400_000 });
  expect(ask('guild.boss.box.get', { Type: 1, Id: 2 }).BoxGetList).toEqual([2]);
  const { BoxGetList } = ask('guild.boss.box.get.one.key', { Type: 1 });
  expect(BoxGetList).toEqual([1, 2]);
  expect(() => ask('guild.boss.box.get.one.key', { Type: 1 })).toThrow('CAN_NOT_GET_REWARD');
  ask('guild.boss.sweep');
  expect(ask('guild.boss.page')).toMatchObject({ BossDamage: 4_800_000, GuildDamage: 4_800_000, DailyMaxDamage: 2_400_000, FightTime: 2 });
  expect(() => ask('guild.boss.start')).toThrow('TIMES_NOT_ENOUGH');
});

test('the dot of the guild boss shines while fights are left, and again when others have opened chests', () => {
  const guild = join();
  const isLit = () => reds(solo.me, { world: solo.world, guild, people: solo.people }).has(Red.GuildBoss);
  const steps = [
    () => {
      for (let i = 0; i < 2; i++) {
        ask('guild.boss.start');
        ask('guild.boss.end', { Damage: 1 });
      }
    },
    () => Object.assign(guild.damage, { n: 1_000_000_000 }),
    () => ask('guild.boss.box.get.one.key', { Type: 2 }),
  ];
  const lit = steps.map((step) => {
    const before = isLit();
    step();
    return before;
  });
  expect([...lit, isLit()]).toEqual([true, false, true, false]);
});

test('damage to the boss counts for the guild for which it was dealt, also after the player has left', () => {
  const first = join();
  ask('guild.boss.start');
  ask('guild.boss.end', { Damage: 100_000 });
  join();
  expect(ask('guild.boss.page')).toMatchObject({ BossDamage: 100_000, GuildDamage: 0 });
  expect(first.damage.n).toBe(100_000);
});
