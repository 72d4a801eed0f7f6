import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../../content/vocabulary';
import { TestServer } from './TestServer';

const week = 7 * 86_400;
let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

test('arena fights cost a ticket and change score and place, and the season is rewarded once', async () => {
  const a = await server.join('full-arena');
  const before = await a.ask('pvp.scene');
  expect([before.SelfRank?.Rank, before.Rank, before.LastReward]).toEqual([0, 1, []]);
  expect(before.RankList.slice(0, 6).map(({ Rank }) => Rank)).toEqual([1, 2, 3, 4, 5, 6]);
  // Moves the clock to the beginning of a week, so that the season does not end during the test.
  const start = before.StartTime + week - Math.floor(Date.now() / 1000) + 3600;
  await server.command({ clock: start });

  const meet = async () => (await a.ask('pvp.get.opponents')).rank_data.map(({ enemyUserId }) => enemyUserId);
  const first = await meet();
  expect([first.length, await meet()]).toEqual([3, first]);
  const second = (await a.ask('pvp.refresh.opponents')).rank_data.map(({ enemyUserId }) => enemyUserId);
  expect(second.filter((id) => first.includes(id))).toEqual([]);
  await expect(a.ask('pvp.battle.start', { enemyUserId: first[0] })).rejects.toThrow('换一批');

  const held = async () => (await server.state('full-arena')).items[E_ItemId.PvpTicket] ?? 0;
  const tickets = await held();
  const enemyUserId = second[0] as number;
  const { EnemyAttr } = await a.ask('pvp.battle.start', { enemyUserId });
  expect(EnemyAttr?.ATK).toBeGreaterThan(0);
  expect(await held()).toBe(tickets - 1);
  const lost = await a.ask('pvp.battle.end', { IsWin: 2 });
  expect(lost.NewScore).toBe(990);
  // The same end reported again changes nothing.
  expect(await a.ask('pvp.battle.end', { IsWin: 1 })).toEqual(lost);
  expect(await meet()).toEqual(second);
  await a.ask('pvp.battle.start', { enemyUserId });
  expect(await a.ask('pvp.battle.end', { IsWin: 1 })).toMatchObject({ NewScore: 1010 });
  // A beaten opponent is not offered again at once.
  expect(await meet()).not.toContain(enemyUserId);
  // A fight without a reported end counts as lost.
  await a.ask('pvp.battle.start', { enemyUserId: (await meet())[0] });
  const place = (await a.ask('pvp.scene')).SelfRank;
  expect(place).toMatchObject({ Score: 1000 });
  expect(place?.Rank).toBeGreaterThan(0);

  await server.command({ clock: start + week });
  const after = await a.ask('pvp.scene');
  expect(after).toMatchObject({ LastRank: 1, SelfRank: { Rank: 0 } });
  expect(after.LastReward.length).toBeGreaterThan(0);
  expect((await a.ask('pvp.scene')).LastReward).toEqual([]);
});
