import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId, E_OpenId } from '../../content/vocabulary';
import { clockTime, now, Reason, Red, Video } from '../core';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

const MINUTE = 60;
const HOUR = 3600;
const DAY = 24 * 3600;

test('the page of a locked activity can be loaded, but nothing can be claimed there', async () => {
  const a = await server.join('early');
  await a.ask('activity.week.sign.page');
  const deeds = [
    ['activity.week.sign.get'],
    ['flip.card.open', { ActivityId: 'flipCard', MapId: 1 }],
    ['online.roulette.open', { ActivityId: 'luckyWheel', RoletteTime: 1 }],
    ['shop.limit.buy', { ActivityId: 'limitGift', ShopId: 1, Num: 1 }],
    ['video.get.reward', { VideoType: Video.LuckyWheel, ActivityId: 'luckyWheel' }],
  ] as const;
  for (const [route, body] of deeds) await expect(a.ask(route as never, body as never), route).rejects.toThrow('IS_UNLOCK');
});

test('rewards of the sign-in can be claimed from their day on', async () => {
  const a = await server.veteran('signer', 2);
  const states = async () => (await a.ask('activity.week.sign.page')).WeekDayList.map(({ Status }) => Status).join('');
  expect(await states()).toBe('1000000');
  await a.ask('activity.week.sign.get');
  await expect(a.ask('activity.week.sign.get')).rejects.toThrow('CAN_NOT_GET_REWARD');
  await server.command({ clock: DAY });
  expect(await states()).toBe('2100000');
  await a.ask('activity.week.sign.get');
  expect(await states()).toBe('2200000');
  expect((await server.state('signer')).heroes).toHaveProperty('301');
  expect(a.pushed('item.push').at(-1)?.LeftItemList).toMatchObject([{ ItemId: 301, ItemCount: 1, IsNew: 1 }]);
  const hasEntrance = async () => (await a.ask('main.scene')).UnlockScene.includes(E_OpenId.SevenDaySign);
  for (let day = 2; day < 7; day++) {
    expect(await hasEntrance()).toBe(true);
    await server.command({ clock: day * DAY });
    await a.ask('activity.week.sign.get');
  }
  expect(await hasEntrance()).toBe(false);
  await server.command({ clock: 0 });
});

test('time online and videos give tickets for the lucky wheel; each turn costs one', async () => {
  const ActivityId = 'luckyWheel';
  const noon = clockTime(12, 1) - now();
  await server.command({ clock: noon });
  const a = await server.join('poor-spinner');
  const tickets = async () => (await server.state('poor-spinner')).items[E_ItemId.LuckyWheelTicket] ?? 0;
  const states = async () => (await a.ask('online.roulette.task.page', { ActivityId })).RewardConf.map(({ Status }) => Status).join('');
  await expect(a.ask('online.roulette.open', { ActivityId, RoletteTime: 1 })).rejects.toThrow('转盘券不足');
  expect(await states()).toBe('100000');
  await server.command({ clock: noon + 10 * MINUTE });
  expect(await states()).toBe('111000');
  await a.ask('online.roulette.task.get', { ActivityId, Time: -1 });
  await expect(a.ask('online.roulette.task.get', { ActivityId, Time: 0 })).rejects.toThrow('CONF_NOT_FOUND');
  await a.ask('video.get.reward', { VideoType: Video.LuckyWheel, ActivityId });
  expect([await states(), await tickets()]).toEqual(['122000', 3]);

  await expect(a.ask('online.roulette.open', { ActivityId, RoletteTime: -1 })).rejects.toThrow('PARAMS_ERROR');
  await expect(a.ask('online.roulette.open', { ActivityId: 'thousandDraw', RoletteTime: 1 })).rejects.toThrow('活动已结束');
  const { Items, RewardId } = await a.ask('online.roulette.open', { ActivityId, RoletteTime: 1 });
  const sector = (await a.ask('online.roulette.page', { ActivityId })).RewardConf.find(({ Id }) => Id === RewardId[0]);
  expect(Items).toEqual([sector?.Items]);
  expect(await tickets()).toBe(2);
  expect(a.pushed('item.push').at(-1)?.ChangeReason).toBe(Reason.RouletteReward);
  // Minutes online before midnight do not count for the new day.
  await server.command({ clock: noon + 12 * HOUR + MINUTE });
  expect(await states()).toBe('100000');
  // Hours offline do not count.
  await server.restart();
  await server.command({ clock: noon + 20 * HOUR });
  const back = await server.join('poor-spinner');
  expect((await back.ask('online.roulette.task.page', { ActivityId })).RewardConf.map(({ Status }) => Status).join('')).toBe('100000');
  await server.command({ clock: 0 });
});

test('won stages give tickets for draws', async () => {
  const ActivityId = 'thousandDraw';
  const a = await server.veteran('drawer', 10);
  await expect(a.ask('activity.free.draw.get', { ActivityId, FreeId: 6 })).rejects.toThrow('CAN_NOT_GET_REWARD');
  await a.ask('activity.free.draw.get.all', { ActivityId });
  await expect(a.ask('activity.free.draw.get', { ActivityId, FreeId: 1 })).rejects.toThrow('ALREADY_GET');
  // The first win has brought another one.
  expect((await server.state('drawer')).items[E_ItemId.Draw2Ticket]).toBe(101);
});

test('gifts of a chain are claimed in order, each at its price; the chain starts again in the next round', async () => {
  const ActivityId = 'freeReward';
  const a = await server.join('full-chained');
  const page = async () => (await a.ask('activity.free.reward.page', { ActivityId })).FreeRewardList;
  const tiers = (await page()).map(({ Id }) => Id);
  const take = (step: number) => a.ask('activity.free.reward.get', { ActivityId, UnlockId: tiers[step] });
  const watch = () => a.ask('video.get.reward', { VideoType: Video.FreeReward, ActivityId });
  expect((await a.ask('main.scene')).RedList).toContain(Red.ActivityFreeShop);
  await expect(take(2)).rejects.toThrow('CAN_NOT_GET_REWARD');
  await expect(watch()).rejects.toThrow('CAN_NOT_GET_REWARD');
  await take(0);
  await expect(take(0)).rejects.toThrow('CAN_NOT_GET_REWARD');
  await expect(take(1)).rejects.toThrow('CAN_NOT_GET_REWARD');
  await watch();
  await take(2);
  await watch();
  const diamonds = (await server.state('full-chained')).items[E_ItemId.Diamond] ?? 0;
  await take(4);
  expect((await server.state('full-chained')).items[E_ItemId.Diamond]).toBe(diamonds - 120);
  await watch();
  await take(6);
  // The last gift costs money.
  await expect(take(7)).rejects.toThrow('CAN_NOT_GET_REWARD');
  expect((await page()).map(({ Status }) => Status).join('')).toBe('22222221');
  await server.command({ clock: 7 * DAY });
  expect((await page()).map(({ Status }) => Status).join('')).toBe('10000000');
  await server.command({ clock: 0 });
});

test('spent stamina fills the piggy bank, which keeps it until it is bought', async () => {
  const a = await server.veteran('saver');
  const bank = async () => (await a.ask('main.piggy.bank')).PiggyBankList[0];
  const saved = await bank();
  expect(saved).toMatchObject({ MaxDiamond: 3000, Status: 0 });
  expect(saved?.Diamond).toBeGreaterThan(0);
  await server.command({ clock: 30 * DAY });
  expect((await bank())?.Diamond).toBe(saved?.Diamond);
});
