import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../../content/vocabulary';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

test('a dragon fight costs a ticket and is rewarded once; a victory unlocks the next layer, where the same damage pays as much', async () => {
  const a = await server.join('full-dragon');
  const coins = async () => (await server.state('full-dragon')).items[E_ItemId.DragonCoin] ?? 0;
  const { NextStage, Max, Count } = await a.ask('dragon.fight.info');
  await expect(a.ask('dragon.fight.end', { result: 10_000 })).rejects.toThrow();
  const gains: number[] = [];
  let whole = 0;
  for (const [result, Harm, next] of [
    [-1, 0, NextStage],
    // No part fell, but all are wounded.
    [-1, 2500, NextStage],
    [5000, 7000, NextStage],
    [10_000, 0, NextStage + 1],
    // With half of its parts and wounds on the others, this dragon has lost more hp than the one before had.
    [5000, 0, NextStage + 1],
  ] as const) {
    const before = await coins();
    const { Stage, Dragon } = await a.ask('dragon.fight.start', { Stage: NextStage });
    expect(Dragon?.BodyInfoList.length).toBeGreaterThan(1);
    if (result === 10_000) whole = Stage?.Reward.find(({ ItemId }) => ItemId === E_ItemId.DragonCoin)?.ItemCount ?? 0;
    const { Reward } = await a.ask('dragon.fight.end', { result, Harm });
    await a.ask('dragon.fight.end', { result, Harm });
    gains.push((await coins()) - before);
    expect(Reward.find(({ ItemId }) => ItemId === E_ItemId.DragonCoin)?.ItemCount ?? 0).toBe(gains.at(-1));
    expect((await a.ask('dragon.fight.info')).NextStage).toBe(next);
  }
  const [none, wounds = 0, half = 0, all, later] = gains;
  expect([none, all]).toEqual([0, whole]);
  expect(wounds).toBeGreaterThan(0);
  expect(half).toBeGreaterThan(wounds);
  expect(half).toBeLessThan(whole);
  expect(later).toBeGreaterThanOrEqual(whole);
  const after = await a.ask('dragon.fight.info');
  expect(after.Max - after.Count).toBe(Max - Count - gains.length);
});

test('the dragon shop charges its prices and keeps its limits', async () => {
  const a = await server.join('full-buyer');
  const { ShopList } = await a.ask('dragon.fight.shop.page');
  const limited = ShopList.find(({ LimitCount }) => LimitCount > 1);
  const { ShopId = 0, LimitCount = 0 } = limited ?? {};
  await expect(a.ask('dragon.fight.buy', { ShopId, Num: LimitCount + 1 })).rejects.toThrow('BUY_LIMIT');
  const { NormalShop } = await a.ask('dragon.fight.buy', { ShopId, Num: LimitCount });
  expect(NormalShop).toMatchObject({ ShopId, BuyCount: LimitCount });
  await expect(a.ask('dragon.fight.buy', { ShopId, Num: 1 })).rejects.toThrow('BUY_LIMIT');
  const poor = await server.join('poor-buyer');
  await expect(poor.ask('dragon.fight.buy', { ShopId, Num: 1 })).rejects.toThrow('不足');
  expect((await poor.ask('dragon.fight.shop.page')).ShopList.every(({ BuyCount }) => !BuyCount)).toBe(true);
});
