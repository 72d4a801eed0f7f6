import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../../content/vocabulary';
import { Reason, Red, Task, Video } from '../core';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

const FREE_GOLD = 10;
const VIDEO_GOLD = 11;
const GEM_DUST = 7;
const BAG_OF_GOLD = 12;
const DAY = 24 * 3600;

test('goods are sold for their price and within the daily limit', async () => {
  const a = await server.join('full-shopper');
  const held = async (id: number) => (await server.state('full-shopper')).items[id] ?? 0;
  const goods = async (id: number) => (await a.ask('shop.page')).Coin.find(({ ShopId }) => ShopId === id);
  const { LimitCount = 0, Consume = [], Reward = [] } = (await goods(BAG_OF_GOLD)) ?? {};
  const before = { gold: await held(E_ItemId.Gold), diamonds: await held(E_ItemId.Diamond) };
  await expect(a.ask('shop.buy', { ShopId: BAG_OF_GOLD, Num: LimitCount + 1 })).rejects.toThrow('BUY_LIMIT');
  expect((await a.ask('shop.buy', { ShopId: BAG_OF_GOLD, Num: LimitCount })).NormalShop?.BuyCount).toBe(LimitCount);
  expect(await held(E_ItemId.Gold)).toBe(before.gold + LimitCount * (Reward[0]?.ItemCount ?? 0));
  expect(await held(E_ItemId.Diamond)).toBe(before.diamonds - LimitCount * (Consume[0]?.ItemCount ?? 0));

  await a.ask('shop.buy', { ShopId: FREE_GOLD, Num: 1 });
  await expect(a.ask('shop.buy', { ShopId: FREE_GOLD, Num: 1 })).rejects.toThrow('BUY_LIMIT');
  expect((await a.ask('main.scene')).RedList).not.toContain(Red.ShopFreeCoin);
  await expect(a.ask('shop.buy', { ShopId: VIDEO_GOLD, Num: 1 })).rejects.toThrow('CAN_NOT_GET_REWARD');
  await a.ask('video.get.reward', { VideoType: Video.ShopGold });
  expect((await goods(VIDEO_GOLD))?.BuyCount).toBe(1);

  await server.command({ clock: DAY });
  expect((await goods(FREE_GOLD))?.BuyCount).toBe(0);
  await server.command({ clock: 0 });
  const poor = await server.join('poor-shopper');
  await expect(poor.ask('shop.buy', { ShopId: BAG_OF_GOLD, Num: 1 })).rejects.toThrow('GEM_NOT_ENOUGH');
});

test('what a reward contains twice is told in one sum', async () => {
  const a = await server.join('twice');
  await a.ask('test.add.item', { Items: [5, 7].map((ItemCount) => ({ ItemId: E_ItemId.Exp, ItemCount })) });
  expect(a.pushed('item.push').at(-1)?.LeftItemList).toMatchObject([{ ItemId: E_ItemId.Exp, ItemCount: 12 }]);
});

test('goods appear when the function that needs them opens', async () => {
  const materials = async (openId: string, stage: number) =>
    (await (await server.veteran(openId, stage)).ask('shop.page')).Material.flatMap(({ Reward }) => Reward.map(({ ItemId }) => ItemId));
  expect(await materials('early-shopper', 3)).not.toContain(E_ItemId.GemDust);
  await expect((await server.join('early-shopper')).ask('shop.buy', { ShopId: GEM_DUST, Num: 1 })).rejects.toThrow('IS_UNLOCK');
  expect(await materials('later-shopper', 21)).toContain(E_ItemId.GemDust);
});

test('each opening of a box costs a key, or a video', async () => {
  const a = await server.join('full-opener');
  const keys = async () => (await server.state('full-opener')).items[E_ItemId.AdvancedBoxKey] ?? 0;
  const [, box] = (await a.ask('shop.page')).Tresure;
  const before = await keys();
  await a.ask('shop.treasure.open', { Type: 2, Count: 10, UseReplace: 1 });
  await a.ask('video.get.reward', { VideoType: Video.ShopBoxAdvanced });
  expect(await keys()).toBe(before - 10);
  expect((await a.ask('shop.page')).Tresure[1]?.LeftTimes).toBe((box?.LeftTimes ?? 0) - 10);
  const opened = a.pushed('item.push').filter(({ ChangeReason }) => ChangeReason === Reason.TavernHighBoxAdd);
  expect(opened.map(({ LeftItemList }) => LeftItemList.length > 0)).toEqual([true, true]);
  await a.ask('shop.treasure.open', { Type: 1, Count: 1, UseReplace: 1 });
  const { TaskInfo } = await a.ask('task.page', { Type: 2 });
  const done = (kind: number) => TaskInfo.find(({ TaskType }) => TaskType === kind)?.Value;
  expect([done(Task.WatchAd), done(Task.TresureCommonGacha)]).toEqual([1, 1]);
  await expect(a.ask('shop.treasure.open', { Type: 2, Count: 1000, UseReplace: 1 })).rejects.toThrow('PARAMS_ERROR');
  const poor = await server.join('poor-opener');
  await expect(poor.ask('shop.treasure.open', { Type: 1, Count: 1, UseReplace: 1 })).rejects.toThrow('不足');
});

test('a stage gift is sold once, as soon as the stage was won', async () => {
  const a = await server.veteran('gifted', 5);
  await a.ask('test.add.item', { Items: [{ ItemId: E_ItemId.Diamond, ItemCount: 80 }] });
  const gifts = async () => (await a.ask('shop.page')).LastLevelPassGiftList;
  const open = (await gifts()).find(({ UnlockStat }) => UnlockStat);
  const locked = (await gifts()).find(({ UnlockStat }) => !UnlockStat);
  await a.ask('trigger.level.reward', { TriggerId: open?.ShopId });
  await expect(a.ask('trigger.level.reward', { TriggerId: open?.ShopId })).rejects.toThrow('BUY_LIMIT');
  await expect(a.ask('trigger.level.reward', { TriggerId: locked?.ShopId })).rejects.toThrow('IS_UNLOCK');
  expect((await gifts()).find(({ ShopId }) => ShopId === open?.ShopId)?.BuyCount).toBe(1);
});

test('limited offers are sold up to their limit in each round', async () => {
  const ActivityId = 'limitGift';
  const a = await server.join('full-hurried');
  const bought = async () => (await a.ask('shop.limit.page', { ActivityId })).LimitList.map(({ BuyCount }) => BuyCount);
  await a.ask('shop.limit.buy', { ActivityId, ShopId: 1, Num: 2 });
  await expect(a.ask('shop.limit.buy', { ActivityId, ShopId: 1, Num: 2 })).rejects.toThrow('BUY_LIMIT');
  await expect(a.ask('shop.limit.buy', { ActivityId: 'tehui', ShopId: 1, Num: 1 })).rejects.toThrow('活动已结束');
  await server.command({ clock: 2 * DAY });
  expect(await bought()).toEqual([2, 0, 0, 0]);
  const isListed = async () => (await a.ask('main.scene')).ActivityList.some((act) => act.ActivityId === ActivityId);
  expect(await isListed()).toBe(true);
  await a.ask('shop.limit.buy', { ActivityId, ShopId: 1, Num: 1 });
  for (const ShopId of [2, 3, 4]) await a.ask('shop.limit.buy', { ActivityId, ShopId, Num: 2 });
  expect(await isListed()).toBe(false);
  await server.command({ clock: 3 * DAY });
  expect(await isListed()).toBe(true);
  expect(await bought()).toEqual([0, 0, 0, 0]);
  await server.command({ clock: 0 });
});
