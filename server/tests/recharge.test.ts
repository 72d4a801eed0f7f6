import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../../content/vocabulary';
import { Reason, Video } from '../core';
import type { Client } from './Client';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterEach(() => server.command({ clock: 0 }));
afterAll(() => server.stop());

const DAY = 24 * 3600;
const Channel = 9999;
const diamonds = async (name: string): Promise<number> => (await server.state(name)).items[E_ItemId.Diamond] ?? 0;

async function order(a: Client, PayId: number): Promise<string> {
  return (await a.ask('recharge.create.order', { Channel, PayId })).TradeNo;
}
/** Pays an order as the payment page does. Returns the HTTP status. */
async function pay(trade_no: string, more: Record<string, string> = {}): Promise<number> {
  const body = new URLSearchParams({ trade_no, notices: '1', delay: '0', ...more });
  return (await fetch(`http://localhost:${server.port}/pay`, { method: 'POST', body })).status;
}
async function buy(a: Client, payId: number): Promise<void> {
  expect(await pay(await order(a, payId))).toBe(200);
}

test('only what was paid for is delivered, and only once', async () => {
  const a = await server.join('full-payer');
  const before = await diamonds('full-payer');
  const unpaid = await order(a, 1);
  const paid = await order(a, 1);
  expect(await diamonds('full-payer')).toBe(before);
  const isFirst = async () => (await a.ask('shop.diamond')).Diamond.map(({ IsFirst }) => IsFirst).join('');
  expect(await isFirst()).toBe('111111');
  expect(await pay(paid, { notices: '2' })).toBe(200);
  expect(await isFirst()).toBe('011111');
  expect(await diamonds('full-payer')).toBe(before + 120);
  for (const wrong of [paid, `${unpaid}0`, unpaid.replace(/^\d+/, '1'), '']) expect(await pay(wrong)).toBe(404);
  expect(await pay(unpaid, { more: 'x'.repeat(500) })).toBe(400);
  // In development the payment page has another port.
  expect((await fetch(`http://localhost:${server.port}/pay`)).headers.get('access-control-allow-origin')).toBe('*');
  // Only the first purchase is doubled.
  await pay(unpaid);
  expect(await diamonds('full-payer')).toBe(before + 180);
  expect(a.pushed('pay.push')).toEqual([{ PayId: 1 }, { PayId: 1 }]);
});

test('a paid order is delivered once, even if the server stops before', async () => {
  const a = await server.join('full-patient');
  const before = await diamonds('full-patient');
  const paid = await order(a, 1);
  expect(await pay(paid, { delay: '60', notices: '2' })).toBe(200);
  expect(await pay(paid)).toBe(404);
  await server.restart();
  const b = await server.join('full-patient');
  await b.ask('mail.page');
  expect(await diamonds('full-patient')).toBe(before);
  await server.command({ clock: 60 });
  await b.ask('mail.page');
  await b.ask('mail.page');
  expect(await diamonds('full-patient')).toBe(before + 120);
  expect(b.pushed('pay.push')).toEqual([{ PayId: 1 }]);
  // After a lost connection the client learns what it has bought before its page contains it.
  const c = await server.join('full-patient');
  await c.ask('main.scene');
  expect(c.heard.indexOf('item.push')).toBeLessThan(c.heard.indexOf('main.scene'));
});

test('no order is created for products that cannot be bought', async () => {
  const a = await server.join('full-refused');
  await expect(order(a, 999)).rejects.toThrow('CONF_NOT_FOUND');
  await expect(a.ask('recharge.create.order', { Channel: 1, PayId: 1 })).rejects.toThrow('CONF_NOT_FOUND');
  await expect(order(await server.join('newcomer'), 21)).rejects.toThrow('BUY_LIMIT');
  // A product that can be bought only once has only one open order.
  const once = await order(a, 21);
  expect(await order(a, 21)).toBe(once);
  await pay(once);
  await expect(order(a, 21)).rejects.toThrow('BUY_LIMIT');
});

test('orders are accepted only while payments are enabled for the device', async () => {
  const [a, other] = [await server.join('full-closed'), await server.join('full-waiter')];
  const turn = (SwitchType: number, SwitchStatus: number) => a.ask('test.change.switch', { SwitchType, SwitchStatus });
  await turn(4, 2);
  for (const player of [a, other]) await expect(order(player, 1)).rejects.toThrow('充值暂未开放');
  expect(other.pushed('switch.push')).toMatchObject([{ SwitchType: 4, SwitchStatus: 2 }]);
  await a.ask('login.login', { OpenId: 'full-closed', GameSystem: 'iOS 17' });
  await order(a, 1);
  await turn(4, 1);
});

test('a month card gives a reward at once and every day, and privileges until it ends', async () => {
  const name = 'full-holder';
  const a = await server.join(name);
  const days = async () => {
    const rewards = (await server.state(name)).mails.flatMap(({ title, reward }) => (title === '月卡每日奖励' ? reward : []));
    return rewards.reduce((sum, [, diamonds = 0]) => sum + diamonds, 0) / 80;
  };
  const gifts = async () => {
    const { trafficPage, DoubleUnlockReward } = await a.ask('activity.privilege.card');
    // This lights the entrance's red dot.
    const { PrivilegeDoubleUnlockReward } = await a.ask('main.scene');
    return [trafficPage?.Status, DoubleUnlockReward?.Status, PrivilegeDoubleUnlockReward];
  };
  const cap = (await a.ask('main.scene')).UserInfo?.MaxPower ?? 0;
  const before = await diamonds(name);
  await expect(a.ask('activity.privilege.card.double.reward')).rejects.toThrow('CAN_NOT_GET_REWARD');

  const skipsVideos = async () => (await a.ask('video.jump', { VideoType: Video.FastPatrol })).Jump;
  expect(await skipsVideos()).toBe(0);
  await buy(a, 11);
  expect(await skipsVideos()).toBe(1);
  expect([await diamonds(name), await days()]).toEqual([before + 300, 1]);
  expect(a.pushed('privilege.push')).toMatchObject([{ Privilege: { PrivilegeId: 1, UnlockStat: 1, LeftDays: 30 } }]);
  expect(await gifts()).toEqual([1, 0, 0]);
  await buy(a, 12);
  expect(a.pushed('vit.push').at(-1)?.MaxPower).toBe(cap + 10);
  expect(await gifts()).toEqual([1, 1, 1]);
  const waiting = async () => (await a.ask('main.scene')).TrafficStatus;
  expect(await waiting()).toEqual([1]);
  await a.ask('activity.traffic.award', { Id: 1 });
  expect(await waiting()).toEqual([]);
  await a.ask('activity.privilege.card.double.reward');
  await expect(a.ask('activity.privilege.card.double.reward')).rejects.toThrow('ALREADY_GET');

  // Days without a login are paid, too, 30 in all. At the end the first mails have expired.
  for (const [day, paid] of [
    [0, 1],
    [3, 4],
    [29, 30],
    [40, 26],
  ] as const) {
    await server.command({ clock: day * DAY });
    await a.ask('mail.page');
    expect(await days()).toBe(paid);
  }
  // The higher cap ends, but not the stamina gathered below it.
  expect((await a.ask('main.scene')).UserInfo).toMatchObject({ MaxPower: cap, Power: cap + 10 });
  expect(a.pushed('vit.push').at(-1)?.MaxPower).toBe(cap);
  // A card bought after the last one has expired starts a new period.
  await buy(a, 11);
  expect(await days()).toBe(27);
});

test('a tier of the first recharge gives a reward on each of three days', async () => {
  const a = await server.join('full-first');
  const states = async () => (await a.ask('activity.first.recharge')).FirstRecharge[0]?.DayReward.map(({ Status }) => Status).join('');
  const claim = () => a.ask('activity.first.recharge.reward', { Id: 1 });
  await expect(claim()).rejects.toThrow('CAN_NOT_GET_REWARD');
  expect(await states()).toBe('000');
  await buy(a, 21);
  expect(await states()).toBe('100');
  await claim();
  await expect(claim()).rejects.toThrow('CAN_NOT_GET_REWARD');
  expect(await states()).toBe('200');
  await server.command({ clock: 2 * DAY });
  await claim();
  await claim();
  expect(await states()).toBe('222');
});

test('the first recharge ends for players who have bought and claimed everything', async () => {
  const a = await server.join('full-first-three');
  const isListed = async () => (await a.ask('main.scene')).ActivityList.some(({ ActivityId }) => ActivityId === 'firstRecharge');
  const tiers = (await a.ask('activity.first.recharge')).FirstRecharge;
  for (const { PayId } of tiers) await buy(a, PayId);
  await server.command({ clock: 2 * DAY });
  expect(await isListed()).toBe(true);
  for (const { Id, DayReward } of tiers) for (const _ of DayReward) await a.ask('activity.first.recharge.reward', { Id });
  expect(await isListed()).toBe(false);
});

test('a payment that arrives while the player is offline is reported after the next login', async () => {
  const a = await server.join('full-away');
  const waiting = await order(a, 11);
  await a.leave();
  await pay(waiting);
  const back = await server.join('full-away');
  await back.ask('mail.page');
  await back.ask('mail.page');
  expect([back.pushed('privilege.push').length, back.pushed('pay.push')]).toEqual([1, [{ PayId: 11 }]]);
  // Purchases without end must not make the next login endless.
  for (let i = 0; i < 30; i++) await buy(back, 1);
  expect((await server.state('full-away')).delivered.length).toBeLessThan(30);
});

test('daily and total payments are rewarded, and count from 0 in the next round', async () => {
  const ActivityId = 'dailyRecharge';
  const a = await server.join('full-daily');
  const states = async () => {
    const { List } = await a.ask('activity.daily.recharge.new', { ActivityId });
    return List.map(({ Daily, Total }) => [...Daily, ...Total].map(({ Status }) => Status).join('')).join(' ');
  };
  const claim = (DailyType: number, Days: number) => a.ask('activity.daily.recharge.reward.new', { ActivityId, DailyType, Group: 1, Days });
  const tiers = async () => (await a.ask('activity.total.recharge')).List.map(({ Status }) => Status).join('');
  await buy(a, 1);
  // Exactly the first sum.
  expect([await states(), await tiers()]).toEqual(['1000000000 0000000000', '100000']);
  a.frames.length = 0;
  await claim(1, 1);
  expect(a.pushed('item.push')).toHaveLength(1);
  await expect(claim(1, 1)).rejects.toThrow('CAN_NOT_GET_REWARD');
  await server.command({ clock: 2 * DAY });
  await buy(a, 2);
  expect(await states()).toBe('2310000100 3310000000');
  await claim(2, 2);
  await expect(claim(2, 4)).rejects.toThrow('CAN_NOT_GET_REWARD');
  expect(await tiers()).toBe('110000');
  a.frames.length = 0;
  await a.ask('activity.total.recharge.reward');
  expect(a.pushed('item.push')).toHaveLength(1);
  expect(await tiers()).toBe('220000');
  await server.command({ clock: 14 * DAY });
  expect([await states(), await tiers()]).toEqual(['0000000000 0000000000', '000000']);
  const left = (await server.state('full-daily')).mails.filter(({ title }) => title === '充值活动奖励补发');
  expect(left.map(({ reward }) => reward.length > 0)).toEqual([true]);
});

test('each day of the weekly sign-in is claimed once, missed ones for diamonds; the paid gifts also cover days that were claimed before', async () => {
  const ActivityId = 'signGift';
  // Seconds until the next Tuesday, in whole days.
  const clock = ((9 - new Date().getDay()) % 7) * DAY;
  await server.command({ clock });
  const a = await server.join('full-signer');
  const sign = (Days: number) => a.ask('activity.sign.reward', { ActivityId, Days });
  await sign(2);
  // The present day costs nothing.
  await (await server.join('poor-signer')).ask('activity.sign.reward', { ActivityId, Days: 2 });
  await expect(sign(2)).rejects.toThrow('ALREADY_GET');
  await expect(sign(3)).rejects.toThrow('CAN_NOT_GET_REWARD');
  await buy(a, 31);
  await expect(order(a, 31)).rejects.toThrow('BUY_LIMIT');
  const { PayReward } = (await a.ask('activity.sign', { ActivityId })).List[1] ?? {};
  expect(
    a
      .pushed('item.push')
      .at(-1)
      ?.LeftItemList.map(({ ItemId }) => ItemId),
  ).toEqual(PayReward?.map(({ ItemId }) => ItemId));
  const before = await diamonds('full-signer');
  await sign(1);
  expect(a.pushed('item.push').at(-1)?.ChangeReason).toBe(Reason.SignRechargeReward);
  expect(await diamonds('full-signer')).toBe(before - 30 + 40);
  expect((await a.ask('activity.sign', { ActivityId })).List.map(({ Status }) => Status)).toEqual([2, 2, 0, 0, 0, 0, 0]);
  await server.command({ clock: clock + 7 * DAY });
  expect(await a.ask('activity.sign', { ActivityId })).toMatchObject({
    UnlockStat: 0,
    List: [{ Status: 3 }, { Status: 1 }, { Status: 0 }, {}, {}, {}, {}],
  });
});

test('a special pack is bought at its kind of price, up to its limit', async () => {
  const ActivityId = 'tehui';
  const a = await server.join('full-packer');
  const take = (Id: number) => a.ask('activity.preferential.buy', { ActivityId, Id });
  await take(101);
  await take(103);
  await expect(take(101)).rejects.toThrow('BUY_LIMIT');
  for (const other of [102, 104]) await expect(take(other)).rejects.toThrow('CAN_NOT_GET_REWARD');
  for (const VideoType of [Video.TehuiLibao, Video.TehuiLibaoWeek, Video.TehuiLibaoMonth])
    await a.ask('video.get.reward', { VideoType, ActivityId });
  await buy(a, 51);
  await expect(order(a, 51)).rejects.toThrow('BUY_LIMIT');
  const { GiftList, DayEnd, WeekEnd, MonthEnd } = await a.ask('activity.preferential.page', { ActivityId });
  expect(GiftList.map(({ BuyCount }) => BuyCount).join('')).toBe('111101000100');
  // The packs return with the next day, on Monday, and on the first of the month.
  const most = [1.1, 7.1, 31.1];
  const left = [DayEnd, WeekEnd, MonthEnd].map((end) => end - Date.now() / 1000);
  expect(left.map((seconds, i) => seconds > 0 && seconds < (most[i] ?? 0) * DAY)).toEqual([true, true, true]);
  expect([new Date(WeekEnd * 1000).getDay(), new Date(MonthEnd * 1000).getDate()]).toEqual([1, 1]);
  await server.command({ clock: DAY });
  expect((await a.ask('activity.preferential.page', { ActivityId })).GiftList.slice(0, 4).map(({ BuyCount }) => BuyCount)).toEqual([
    0, 0, 0, 0,
  ]);
});

test('levels of a pass are claimed once on each track, and on the paid track only after the purchase', async () => {
  const a = await server.join('full-pass');
  const tracks = async () =>
    (await a.ask('activity.permit', { Type: 3 })).List.map(({ RewardGet, RewardGot, IsBuy }) => [RewardGet, RewardGot, IsBuy]);
  const claim = (PayType: number) => a.ask('activity.permit.reward', { Type: 3, PayType });
  const reached = (await tracks())[0]?.[0] ?? 0;
  expect(reached).toBeGreaterThan(1);
  await expect(claim(2)).rejects.toThrow('CAN_NOT_GET_REWARD');
  await claim(4);
  expect(await tracks()).toEqual([
    [reached, reached, 1],
    [reached, 0, 0],
  ]);
  await buy(a, 43);
  await claim(2);
  await expect(claim(4)).rejects.toThrow('CAN_NOT_GET_REWARD');
  expect((await tracks())[1]).toEqual([reached, reached, 1]);
});

test('a piggy bank is sold when it is full, and the paid gift of a chain after the gifts before it', async () => {
  const a = await server.join('full-saver');
  await expect(order(a, 61)).rejects.toThrow('BUY_LIMIT');
  await a.ask('test.add.item', { Items: [{ ItemId: E_ItemId.Energy, ItemCount: 300 }] });
  for (let i = 0; i < 60; i++) {
    await a.ask('battle.level.start', { StageId: 1 });
    await a.ask('battle.level.result', { StageId: 1, Result: 0, Progress: 10, MaxProgress: 100, Blood: 0, MonsterKill: 4 });
  }
  const before = await diamonds('full-saver');
  await buy(a, 61);
  expect(await diamonds('full-saver')).toBe(before + 3000);
  expect((await a.ask('main.piggy.bank')).PiggyBankList[0]?.Status).toBe(2);

  const ActivityId = 'freeReward';
  const tiers = (await a.ask('activity.free.reward.page', { ActivityId })).FreeRewardList;
  const payId = 81;
  await expect(order(a, payId)).rejects.toThrow('BUY_LIMIT');
  for (const { Id, Type } of tiers.slice(0, -1)) {
    if (Type === 2) await a.ask('video.get.reward', { VideoType: Video.FreeReward, ActivityId });
    else await a.ask('activity.free.reward.get', { ActivityId, UnlockId: Id });
  }
  const entrances = async () =>
    (await a.ask('main.scene')).ActivityList.map((act) => act.ActivityId).filter((id) => id === ActivityId || id === 'piggyBank');
  expect(await entrances()).toEqual([ActivityId]);
  await buy(a, payId);
  expect((await a.ask('activity.free.reward.page', { ActivityId })).FreeRewardList.at(-1)?.Status).toBe(2);
  expect(await entrances()).toEqual([]);

  await server.command({ clock: 30 * DAY });
  expect(await entrances()).toEqual([ActivityId, 'piggyBank']);
  expect((await a.ask('main.piggy.bank')).PiggyBankList[0]).toMatchObject({ Diamond: 0, Status: 0 });
});
