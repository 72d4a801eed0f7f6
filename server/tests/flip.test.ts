import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../../content/vocabulary';
import type { FlipCardMap, SCFlipCardPage } from '../../src/auto/messages';
import { Reason, rows, setOffset, Video } from '../core';
import { due } from '../rules/flip';
import type { Client } from './Client';
import { Solo } from './Solo';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

const HOUR = 3600;
const DAY = 24 * HOUR;
const ActivityId = 'flipCard';
const page = (a: Client) => a.ask('flip.card.page', { ActivityId });
const turn = (a: Client, MapId: number) => a.ask('flip.card.open', { ActivityId, MapId });
const covered = (map: readonly FlipCardMap[]) => map.filter(({ RewardId }) => !RewardId).map(({ MapId }) => MapId);

async function pay(a: Client, PayId: number): Promise<void> {
  const { TradeNo } = await a.ask('recharge.create.order', { Channel: 9999, PayId });
  const body = new URLSearchParams({ trade_no: TradeNo, notices: '1', delay: '0' });
  await fetch(`http://localhost:${server.port}/pay`, { method: 'POST', body });
}

/** Turns cards until the big prize is found. */
async function clear(a: Client) {
  for (const MapId of covered((await page(a)).MapList)) {
    const answer = await turn(a, MapId);
    if (answer.IsPassAward) return { MapId, answer };
  }
  throw new Error('no big prize');
}

test('each ticket turns a card; the big prize gives all remaining cards and the next board', async () => {
  const a = await server.join('full-turner');
  const { MapList, StageList } = await page(a);
  expect([MapList.length, covered(MapList).length, StageList.at(-1)?.Value]).toEqual([9, 9, 120]);
  const state = async () => (await server.state('full-turner')).items;
  const before = await state();
  const { MapId, answer } = await clear(a);
  const flips = answer.FlipCardTimes;
  expect(answer.OpenMap[0]?.MapId).toBe(MapId);
  expect(answer.OpenMap).toHaveLength(10 - flips);
  expect(covered(answer.NewMap)).toEqual([]);
  const after = await state();
  const gained = (id: number) => (after[id] ?? 0) - (before[id] ?? 0);
  // The contents of all cards of the first board.
  expect([E_ItemId.FlipTicket, E_ItemId.Gold, E_ItemId.Diamond].map(gained)).toEqual([-flips, 15_000, 20]);
  expect(a.pushed('item.push').at(-1)?.ChangeReason).toBe(Reason.FlipCardOpen);
  expect(await page(a)).toMatchObject({ Stage: 2, FlipCardTimes: flips });
  expect(covered((await page(a)).MapList)).toHaveLength(9);
  await expect(turn(a, 10)).rejects.toThrow('PARAMS_ERROR');
  await clear(a);
  const { MapList: third } = await page(a);
  expect(third).toHaveLength(16);
  const big = (await server.state('full-turner')).flip.cards.indexOf(0) + 1;
  const other = (big % 16) + 1;
  await turn(a, other);
  await expect(turn(a, other)).rejects.toThrow('ALREADY_GET');
  await expect(turn(await server.join('poor-turner'), 1)).rejects.toThrow('翻牌券不足');
});

test('the big prize can lie anywhere on the board', () => {
  const solo = new Solo(59);
  const places = Array.from({ length: 30 }, () => {
    solo.me.flip.start = 0;
    due(solo.me, solo);
    return solo.me.flip.cards.indexOf(0);
  });
  expect(new Set(places).size).toBeGreaterThan(4);
});

test('a target is reached with exactly its number of cards', () => {
  const solo = new Solo(59);
  due(solo.me, solo);
  solo.me.flip.flips = rows('FlipCardTarget')[0]?.Value ?? 0;
  const first = (route: string) => {
    const page = solo.ask(route, { ActivityId }).find((letter) => letter.route === route)?.body as SCFlipCardPage | undefined;
    return page?.StageList[0]?.Status;
  };
  expect([first('flip.card.page'), first('flip.card.stage.get')]).toEqual([1, 2]);
});

test('places in a round stay when others have got their reward before', () => {
  const solo = new Solo(59);
  due(solo.me, solo);
  solo.me.flip.flips = 50;
  const better = { ...structuredClone(solo.me), userId: 2 };
  better.flip.flips = 60;
  solo.people.set(2, better);
  setOffset(14 * DAY);
  due(better, solo);
  setOffset(14 * DAY + HOUR);
  due(solo.me, solo);
  setOffset(0);
  const [first, second] = [better, solo.me].map(({ mails }) => mails.find(({ title }) => title === '海岛寻宝排名奖励'));
  expect(second?.text).toContain('第2');
  expect(second?.reward).not.toEqual(first?.reward);
});

test('turned cards give the rewards of targets and pass once, and a place that is rewarded after the round', async () => {
  const name = 'full-climber';
  const a = await server.join(name);
  const pass = () => a.ask('flip.card.pass.page', { ActivityId });
  const states = async () => (await pass()).FilpCardPassList.slice(0, 3).map(({ FreeStatus, PayStatus }) => `${FreeStatus}${PayStatus}`);
  const claims = ['flip.card.stage.get', 'flip.card.pass.get'] as const;
  for (const route of claims) await expect(a.ask(route, { ActivityId })).rejects.toThrow('CAN_NOT_GET_REWARD');
  const turnUntil = async (flips: number) => {
    for (let now = await page(a); now.FlipCardTimes < flips; now = await page(a)) await turn(a, covered(now.MapList)[0] ?? 0);
  };
  await turnUntil(12);
  expect(await states()).toEqual(['10', '10', '00']);
  const claim = async (half: 'FreeReward' | 'PayReward') => {
    const promised = { ...(await server.state(name)).items };
    for (const reward of (await pass()).FilpCardPassList.slice(0, 2))
      for (const { ItemId, ItemCount } of reward[half]) promised[ItemId] = (promised[ItemId] ?? 0) + ItemCount;
    await a.ask('flip.card.pass.get', { ActivityId });
    expect((await server.state(name)).items).toEqual(promised);
  };
  await claim('FreeReward');
  const lastReason = () => a.pushed('item.push').at(-1)?.ChangeReason;
  expect(lastReason()).toBe(Reason.FlipCardPass);
  await pay(a, 71);
  expect(await states()).toEqual(['21', '21', '00']);
  await expect(a.ask('recharge.create.order', { Channel: 9999, PayId: 71 })).rejects.toThrow('BUY_LIMIT');
  await claim('PayReward');
  expect(await states()).toEqual(['22', '22', '00']);
  expect((await a.ask('flip.card.stage.get', { ActivityId })).StageList.map(({ Status }) => Status)).toEqual([2, 0, 0, 0, 0, 0]);
  expect(lastReason()).toBe(Reason.FlipCardTarget);
  for (const route of claims) await expect(a.ask(route, { ActivityId })).rejects.toThrow('CAN_NOT_GET_REWARD');

  const { RankList, SelfRank } = await a.ask('island.rank.page', { Type: 5, ShowCount: 100, ActivityId });
  expect([SelfRank?.Score, RankList.length > 10]).toEqual([12, true]);
  await turnUntil(100);
  await server.command({ clock: 14 * DAY });
  expect(await page(a)).toMatchObject({ Stage: 1, FlipCardTimes: 0 });
  expect((await pass()).UnlockStat).toBe(0);
  const { mails } = await server.state(name);
  const mailed = (title: string) => mails.find((mail) => mail.title === title)?.reward;
  expect(mailed('海岛寻宝奖励补发')).toContainEqual([E_ItemId.Gacha2, 1]);
  expect(mailed('海岛寻宝排名奖励')).toEqual([[E_ItemId.Diamond, 500]]);
  await server.command({ clock: 0 });
});

test('gifts and tasks give tickets; free gifts return every day', async () => {
  const name = 'full-shopper';
  const a = await server.join(name);
  const tickets = async () => (await server.state(name)).items[E_ItemId.FlipTicket];
  const buy = (ShopId: number, Num = 1) => a.ask('flip.card.buy', { ActivityId, ShopId, Num });
  await buy(1);
  await expect(buy(1)).rejects.toThrow('BUY_LIMIT');
  await a.ask('video.get.reward', { VideoType: Video.FlipCardReward, ActivityId: '' });
  for (const other of [2, 5]) await expect(buy(other)).rejects.toThrow('CAN_NOT_GET_REWARD');
  await buy(4, 2);
  await expect(buy(4, 2)).rejects.toThrow('BUY_LIMIT');
  await pay(a, 72);
  expect(await tickets()).toBe(142);
  await a.ask('flip.card.task.get', { ActivityId, JackpotId: 1 });
  await expect(a.ask('flip.card.task.get', { ActivityId, JackpotId: 1 })).rejects.toThrow('ALREADY_GET');
  await expect(a.ask('flip.card.task.get', { ActivityId, JackpotId: 2 })).rejects.toThrow('CAN_NOT_GET_REWARD');
  expect(await tickets()).toBe(143);
  await server.command({ clock: DAY });
  const { GiftList } = await a.ask('flip.card.shop.page', { ActivityId });
  expect(GiftList.map(({ BuyCount }) => BuyCount)).toEqual([0, 0, 0, 2, 1]);
  for (let i = 0; i < 2; i++) await pay(a, 72);
  await expect(a.ask('recharge.create.order', { Channel: 9999, PayId: 72 })).rejects.toThrow('BUY_LIMIT');
  await server.command({ clock: 0 });
});
