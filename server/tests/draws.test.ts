import { afterAll, beforeAll, expect, test } from 'vitest';
import { prizes } from '../../content/tables/Drop';
import { E_ItemId } from '../../content/vocabulary';
import { row, rows } from '../core/tables';
import type { Client } from './Client';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

const WISH = 8053;
const DAY = 86_400;
const DAYS = 30;

const drawHeroes = async (a: Client, Count = 10) => (await a.ask('island.tavern.hero', { Type: 2, Count, UseItem: 1 })).DropItemList;
const drawPets = async (a: Client, Count = 10) => (await a.ask('shop.treasure.open', { Type: 5, Count, UseReplace: 1 })).RewardList;

test.each([
  { of: 'heroes', drop: 4, told: 7, ticket: E_ItemId.AdvancedCard, drawTen: drawHeroes },
  { of: 'pets', drop: 6, told: 6, ticket: E_ItemId.Gacha2, drawTen: drawPets },
])('$of are drawn with the odds that are shown', async ({ of, drop, told, ticket, drawTen }) => {
  const a = await server.join(`full-odds-${of}`);
  await server.command({ seed: { openId: `full-odds-${of}`, value: 7 } });
  await a.ask('test.add.item', { Items: [{ ItemId: ticket, ItemCount: 100 * DAYS }] });
  const drawn: number[] = [];
  for (let day = 1; day <= DAYS; day++) {
    for (let i = 0; i < 10; i++) drawn.push(...(await drawTen(a)).slice(0, 10).map(({ ItemId }) => ItemId));
    await expect(drawTen(a)).rejects.toThrow('TIMES_NOT_ENOUGH');
    await server.command({ clock: day * DAY });
  }
  const lines = rows('ShopExplain').filter(({ Type }) => Type === told);
  lines.forEach(({ Percent, Desc }, i) => {
    const items = new Set(prizes[drop]?.[i]?.entries.map(([item]) => item));
    const chance = Percent / 10_000;
    const share = drawn.filter((item) => items.has(item)).length / drawn.length;
    const spread = Math.sqrt((chance * (1 - chance)) / drawn.length);
    expect(Math.abs(share - chance), `${Desc}: ${share} instead of ${chance}`).toBeLessThan(4 * spread);
  });
});

test('every twentieth pet draw gives the wished core; a draw that cannot be paid does not count', async () => {
  const a = await server.join('full-wish');
  await expect(a.ask('shop.change.draw.pet', { Confid: E_ItemId.Diamond })).rejects.toThrow('PARAMS_ERROR');
  await a.ask('shop.change.draw.pet', { Confid: WISH });
  expect(await drawPets(a)).toHaveLength(10);
  const second = await drawPets(a);
  expect(second).toHaveLength(11);
  expect(second.at(-1)).toMatchObject({ ItemId: WISH, ItemCount: 10 });
  expect(await drawPets(a)).toHaveLength(10);
  const poor = await server.join('poor-wish');
  await expect(drawPets(poor, 1)).rejects.toThrow('不足');
  await expect(drawPets(a, 5)).rejects.toThrow('PARAMS_ERROR');
  const pets = async (client: Client) => (await client.ask('island.tavern2', { Group: 3 })).Tavern[0];
  expect(await pets(poor)).toMatchObject({ DrawTimes: 0, LeftTimes: 100, DrawPet: 0 });
  expect(await pets(a)).toMatchObject({ DrawTimes: 30, LeftTimes: 70, DrawPet: WISH });
});

test('a hero that the player owns already becomes shards, and the answer lists both', async () => {
  const a = await server.join('full-heroes');
  await server.command({ seed: { openId: 'full-heroes', value: 3 } });
  // Testers own every hero but the last.
  const last = { ItemId: 600, ItemCount: 1 };
  await a.ask('test.add.item', { Items: [{ ItemId: E_ItemId.AdvancedCard, ItemCount: 100 }, last] });
  for (let i = 0; i < 10; i++) {
    const { DropItemList, RewardList, HeroConfList, heroList } = await a.ask('island.tavern.hero', { Type: 2, Count: 10, UseItem: 1 });
    expect(RewardList).toHaveLength(DropItemList.length);
    expect(HeroConfList.map(({ HeroId }) => HeroId)).toEqual(heroList);
    if (!heroList.length) continue;
    const shards = HeroConfList[0]?.ReplaceItem[0];
    expect(RewardList).toContainEqual(shards);
    return;
  }
  throw new Error('no hero in a hundred draws');
});

test('the nature summon draws each slot once; new slots can replace the old ones, and luck improves them', async () => {
  const a = await server.join('full-wheel');
  await server.command({ seed: { openId: 'full-wheel', value: 4 } });
  const quality = ({ Award }: { Award: { ItemId: number }[] }) => rows('Item').find(({ Id }) => Id === Award[0]?.ItemId)?.Quality ?? 0;
  await expect(a.ask('three.draw.give.up')).rejects.toThrow('请先召唤一次');
  const first = await a.ask('three.draw.page');
  const items = first.LotteryPool.map(({ Award }) => Award[0]?.ItemId);
  expect(new Set(items).size).toBe(3);
  // Seconds until the slots are renewed.
  expect(Math.abs(first.NextRefreshTime - row('Draw2', 1).RefreshTime)).toBeLessThan(60);
  const won: number[] = [];
  for (const left of [2, 1, 0]) {
    const { LotteryId, GetPool, isNewPool, GetReward, LotteryPool } = await a.ask('three.draw.get', { Type: 1 });
    expect(LotteryPool.flatMap(({ Award, Status }) => (Status ? Award[0]?.ItemId : [])).sort()).toEqual([...GetPool].sort());
    won.push(LotteryId);
    expect(GetReward[0]?.ItemId).toBe(LotteryId);
    expect([GetPool.length, isNewPool]).toEqual(left ? [3 - left, 0] : [0, 1]);
  }
  expect(won.sort()).toEqual(items.sort());

  const tripled = await a.ask('three.draw.change.multiple', { Multiple: 3 });
  expect(tripled.LotteryCost[0]?.ItemCount).toBe(3);
  let { Lucky } = tripled;
  while (Lucky < 150) {
    const drawn = await a.ask('three.draw.get', { Type: 2 });
    expect(drawn.Lucky).toBe(Lucky + 30);
    const { LotteryPool, Lucky: after } = await a.ask('three.draw.give.up');
    expect(new Set(LotteryPool.map(({ Award }) => Award[0]?.ItemId)).size).toBe(3);
    const best = Math.max(...LotteryPool.map(quality));
    if (drawn.Lucky >= 60) expect(best).toBeGreaterThanOrEqual(drawn.Lucky >= 150 ? 5 : 4);
    expect(after).toBe(drawn.Lucky >= 150 ? 0 : drawn.Lucky);
    Lucky = drawn.Lucky;
  }
  await expect(a.ask('three.draw.give.up')).rejects.toThrow('请先召唤一次');
  expect(await a.ask('three.draw.page')).toMatchObject({ DrawTime: 4, MaxDrawTime: 100, Multiple: 3 });
});
