import { afterAll, beforeAll, expect, test } from 'vitest';
import { rows } from '../core/tables';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

test("every leaderboard is sorted, and contains the player's own place", async () => {
  const a = await server.join('full-ranked');
  for (const Type of [1, 3, 4, 7, 8]) {
    const { RankList, SelfRank } = await a.ask('island.rank.page', { Type, ShowCount: 0, ActivityId: '' });
    const scores = RankList.map(({ Score }) => Score);
    expect(scores).toEqual([...scores].sort((x, y) => y - x));
    expect(scores.at(-1)).toBeGreaterThan(0);
    expect(new Set(scores).size).toBeGreaterThan(5);
    const { Rank = 0 } = SelfRank ?? {};
    if (Rank && Rank <= RankList.length) expect(RankList[Rank - 1]).toEqual(SelfRank);
  }
  await expect(a.ask('island.rank.page', { Type: 99, ShowCount: 0, ActivityId: '' })).rejects.toThrow('RANK_NOT_DATA');
});

test('whoever has won a stage first is named there, although others have been here for longer', async () => {
  const StageId = rows('FirstClearRank').at(-1)?.Stage ?? 0;
  await server.join('full-second');
  await server.veteran('full-first', StageId);
  const a = await server.veteran('full-second', StageId);
  const { FirstPassList } = await a.ask('island.rank.stage');
  // The reward is for all who have won it.
  expect(FirstPassList.at(-1)).toMatchObject({ Name: (await server.state('full-first')).name, State: 1 });
});

test('rewards for the first winners of stages are claimed once, all together', async () => {
  const a = await server.join('full-claimer');
  const states = async () => (await a.ask('island.rank.stage')).FirstPassList.map(({ State }) => State);
  const { items } = await server.state('full-claimer');
  const before = await states();
  expect(before.filter((state) => state === 1).length).toBeGreaterThan(5);
  await a.ask('island.rank.stage.award', { Type: 1 });
  expect(await states()).toEqual(before.map((state) => (state === 1 ? 2 : state)));
  expect((await server.state('full-claimer')).items[2]).toBeGreaterThan(items[2] ?? 0);
  await expect(a.ask('island.rank.stage.award', { Type: 1 })).rejects.toThrow('CAN_NOT_GET_REWARD');
});
