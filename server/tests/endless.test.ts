import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../../content/vocabulary';
import { Reason } from '../core';
import { TestServer } from './TestServer';

const day = 86_400;
let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

test('an endless run gives a place on the leaderboard, and the end of the season is rewarded once', async () => {
  const a = await server.join('full-endless');
  const before = await a.ask('endless.scene');
  expect([before.SelfRank?.Rank, before.Rank, before.LastReward]).toEqual([0, 1, []]);
  expect(before.RankList.slice(0, 11).map(({ Rank }) => Rank)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]);
  expect(Math.ceil((before.EndTime - before.StartTime) / day)).toBe(7);
  // Moves the clock into a new week, so that the season does not end during the test.
  const now = Math.floor(Date.now() / 1000);
  const start = before.StartTime + 7 * day - now + 3600;
  await server.command({ clock: start });

  await expect(a.ask('endless.endless.result', { Score: 500 })).rejects.toThrow('期间开始了别的战斗');
  const tickets = async () => (await server.state('full-endless')).items[E_ItemId.EndlessTicket] ?? 0;
  const held = await tickets();
  await a.ask('endless.endless.start');
  expect(await tickets()).toBe(held - 1);
  const run = await a.ask('endless.endless.result', { Score: 5000 });
  expect(run).toMatchObject({ MaxScore: 5000, WinPercent: 10_000 });
  expect(await a.ask('endless.endless.result', { Score: 9000 })).toEqual(run);
  await a.ask('endless.endless.start');
  const short = await a.ask('endless.endless.result', { Score: 60 });
  expect(run.Reward[0]?.ItemCount).toBeGreaterThan(short.Reward[0]?.ItemCount ?? 0);
  // The season goes on if the machine's clock is set back over its beginning for a while.
  await server.command({ clock: start - 7200 });
  await a.ask('endless.scene');
  await server.command({ clock: start });
  expect((await a.ask('endless.scene')).SelfRank).toMatchObject({ Rank: 1, Score: 5000 });

  await server.command({ clock: start + 7 * day });
  const after = await a.ask('endless.scene');
  expect(after).toMatchObject({ Rank: 2, LastRank: 1, LevelUpDown: 1, SelfRank: { Rank: 0, Score: 0 } });
  expect(after.LastReward.length).toBeGreaterThan(0);
  expect(a.pushed('item.push').map(({ ChangeReason }) => ChangeReason)).toContain(Reason.EndLessSeasonLastReward);
  expect((await a.ask('endless.scene')).LastReward).toEqual([]);
  // After a new login it is reported again, since the answer may have been lost with the connection.
  const b = await server.join('full-endless');
  expect((await b.ask('endless.scene')).LastReward).toEqual(after.LastReward);
});

test('a player who has moved up keeps the place in the last season, and gets the daily reward of each night', async () => {
  const [a, b] = [await server.join('full-first'), await server.join('full-second')];
  const { StartTime } = await a.ask('endless.scene');
  const start = StartTime + 7 * day - Math.floor(Date.now() / 1000) + 3600;
  await server.command({ clock: start });
  for (const [who, Score] of [
    [a, 9000],
    [b, 8000],
  ] as const) {
    await who.ask('endless.endless.start');
    await who.ask('endless.endless.result', { Score });
  }
  await server.command({ clock: start + 3 * day });
  await a.ask('endless.scene');
  await server.command({ clock: start + 9 * day });
  const [first, second] = [await a.ask('endless.scene'), await b.ask('endless.scene')];
  expect([first.Rank, second.Rank]).toEqual([2, 2]);
  expect(first.LastReward[0]?.ItemCount).toBeGreaterThan(second.LastReward[0]?.ItemCount ?? 0);
  const nightly = async (name: string) =>
    (await server.state(name)).mails.flatMap(({ title, reward }) => (title === '无尽挑战每日奖励' ? reward.map(([, n]) => n) : []));
  expect([await nightly('full-first'), await nightly('full-second')]).toEqual([[30, 40], [56]]);
});

test('players who return together after months all get the rewards of their last season', async () => {
  const names = ['full-gone', 'full-away'];
  const { StartTime } = await (await server.join('full-first')).ask('endless.scene');
  const start = StartTime + 7 * day - Math.floor(Date.now() / 1000) + 3600;
  await server.command({ clock: start });
  for (const name of names) {
    const a = await server.join(name);
    await a.ask('endless.endless.start');
    await a.ask('endless.endless.result', { Score: 9000 });
  }
  await server.restart();
  await server.command({ clock: start + 60 * day });
  await server.restart();
  const pages = await Promise.all(names.map(async (name) => (await server.join(name)).ask('endless.scene')));
  expect(pages.map(({ LastReward }) => LastReward.length)).toEqual([2, 2]);
});

test('lines beyond the end of the table exist, and are harder', async () => {
  const a = await server.join('full-way');
  const { Areas, Mons } = await a.ask('endless.endless.info', { From: 99, To: 110 });
  expect(Areas).toHaveLength(12);
  for (const strength of [Areas.map(({ HPCF }) => HPCF), Areas.map(({ AtkCF }) => AtkCF)]) {
    expect(strength).toEqual([...strength].sort((x, y) => x - y));
    expect(strength.at(-1)).toBeGreaterThan(strength[2] ?? 0);
  }
  expect(Areas.slice(2).some(({ BossId }) => BossId > 0)).toBe(true);
  const known = Mons.map(({ Id }) => Id);
  for (const { BossId, MinorConfig } of Areas)
    for (const id of [BossId, ...MinorConfig.map(({ row }) => row[0] ?? 0)]) if (id) expect(known).toContain(id);
});

test('testers can end a season and begin the next one; the best players move up, the last ones down', async () => {
  const a = await server.join('full-season');
  await a.ask('endless.endless.start');
  await a.ask('endless.endless.result', { Score: 9000 });
  await a.ask('test.endless.rank.over');
  const paid = await a.ask('endless.scene');
  expect(paid).toMatchObject({ Rank: 2, LastRank: 1, LevelUpDown: 1 });
  expect(paid.LastReward.length).toBeGreaterThan(0);
  await a.ask('test.endless.rank.refresh');
  expect((await a.ask('endless.scene')).SelfRank).toMatchObject({ Rank: 0, Score: 0 });
  const { RankList } = await a.ask('endless.scene');
  const moveFor = async (Score = 0): Promise<number> => {
    await a.ask('test.endless.rank.refresh');
    await a.ask('endless.endless.start');
    await a.ask('endless.endless.result', { Score });
    await a.ask('test.endless.rank.over');
    return (await a.ask('endless.scene')).LevelUpDown;
  };
  expect([await moveFor(RankList[RankList.length >> 1]?.Score), await moveFor(1)]).toEqual([0, 2]);
});
