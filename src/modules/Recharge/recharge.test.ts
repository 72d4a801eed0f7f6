import { beforeEach, expect, test, vi } from 'vitest';
import { E_RewardVideoReason } from '../../../content/enums';
import { E_ActGroup, E_OpenId, E_RewardStatus, E_Switch } from '../../../content/vocabulary';
import type { ActivityInfo, FirstRecharge } from '../../auto/messages';
import { Cfg, DATE, fm, uiMgr } from '../../framework';
import { answers, frames, NOW, open, opened, sent, tap, useScreens } from '../../screens.fixture';
import type { KitButton, KitComponent, KitList, KitObject } from '../../uikit';
import { expectSeen, read } from '../reading.fixture';
import { E_ActType } from '../shared/E_Common';
import { E_SDKCtrl } from '../shared/SdkCtrl';
import { E_RechargeCtrl } from './E_Recharge';
import type { UIActDailyRecharge } from './view/UIActDailyRecharge';
import type { UIActSignIn } from './view/UIActSignIn';
import type { UIActSignInItem } from './view/UIActSignInItem';
import type { UIFirstRechargeItem } from './view/UIFirstRechargeItem';

import.meta.glob(['./view/*.ts', '../Common/view/*.ts', '../Shop/view/UIGemShopDlg.ts'], { eager: true });

useScreens('Recharge');

/** Width of a full bar. */
const BAR = 448;

let paid: number[];
beforeEach(() => {
  paid = [];
  vi.spyOn(fm.sdkCtrl, 'pay').mockImplementation((payId) => void paid.push(payId));
});

const tier = (Id: number, days: string): FirstRecharge => ({
  Id,
  PayId: 20 + Id,
  DayReward: [...days].map((status, i) => ({ Days: i + 1, Status: Number(status), Reward: [{ ItemId: 2, ItemCount: 10 }] })),
});
const firstPage = (...days: string[]) => {
  answers['activity.first.recharge'] = { FirstRecharge: days.map((states, i) => tier(i + 1, states)) };
};
const claims = () => sent.filter(([route]) => route === 'activity.first.recharge.reward').map(([, body]) => body);

test.each([
  ['000', 0, 0],
  ['210', 1, 1],
  ['200', 0, 1],
  ['222', 2, 1],
])('a tier with the days %s has the right button', (days, state, bought) => {
  firstPage(days);
  const view = open('UI_FirstRechargeDlg');
  expect([view.ctrl_state.selectedIndex, view.ctrl_buy.selectedIndex]).toEqual([state, bought]);
  const list = view.list_reward;
  expect(list.children.map((day) => (day as UIFirstRechargeItem).list_reward.numItems)).toEqual([1, 1, 1]);
  // The days stand side by side.
  expect(list.children.reduce((sum, { width }) => sum + width, 0)).toBeLessThan(list.width);
});

test.each([
  ['000', '000', 0],
  ['222', '000', 1],
  ['220', '210', 1],
  ['222', '222', 0],
])('with the days %s and %s the dialog opens on the tab %i', (first, second, tab) => {
  fm.SystemCtrl.unlockFuncs.push(E_OpenId.FirstRecharge_6, E_OpenId.FirstRecharge_30);
  firstPage(first, second, '000');
  const { ctrl_page, tab_0, tab_1, tab_2 } = open('UI_FirstRechargeDlg');
  expect(ctrl_page.selectedIndex).toBe(tab);
  expect([tab_0, tab_1, tab_2].map(({ isShown }) => isShown)).toEqual([true, true, false]);
});

test('the first day of a bought tier is claimed automatically if its tab is open, and no tier is sold twice', () => {
  fm.SystemCtrl.unlockFuncs.push(E_OpenId.FirstRecharge_6, E_OpenId.FirstRecharge_30);
  firstPage('000', '000');
  const view = open('UI_FirstRechargeDlg');
  tap(view, 'btn_buy');
  expect(paid).toEqual([21]);
  firstPage('100', '000');
  fm.rechargeCtrl.emit(E_RechargeCtrl.RechargeSuccess, 21);
  expect(claims()).toEqual([{ Id: 1 }]);
  firstPage('200', '100');
  fm.rechargeCtrl.emit(E_RechargeCtrl.RechargeSuccess, 22);
  view.ctrl_page.selectedIndex = 1;
  expect([claims().length, view.ctrl_buy.selectedIndex]).toEqual([1, 1]);
});

test('a month card shows its price, and its remaining time until it ends', () => {
  const card = (PrivilegeId: number) => ({
    Pay: { PayId: 10 + PrivilegeId, PriveLang: `¥${PrivilegeId}`, PayKey: '' },
    PrivilegeId,
    Reward: [{ ItemId: 2, ItemCount: 300 }],
    DailyReward: [{ ItemId: 2, ItemCount: 80 }],
    Desc: ['好处'],
  });
  answers['activity.privilege.card'] = { CardInfo: [card(1), card(2)], trafficPage: { Id: 1, Reward: [], Status: 1 } };
  fm.SystemCtrl.setRewardRed([1]);
  const status = { UnlockStat: 1, DailyStat: [], PrivilegeContent: [], PrivilegeStartTime: 0, LeftDays: 2 };
  fm.rechargeCtrl.previlegeInfo.set(1, { ...status, PrivilegeId: 1, PrivilegeEndTime: NOW + 27 * 3600 + 59 });
  fm.rechargeCtrl.previlegeInfo.set(2, { ...status, PrivilegeId: 2, PrivilegeEndTime: NOW });
  const view = open('UI_MonthCardDlg');
  const { card1, card2 } = view;
  // From now on the page itself tells whether its gift can be claimed.
  expect(fm.SystemCtrl.hasReward(1)).toBe(false);
  expect([card1, card2].map(({ ctrl_state, lbl_day }) => [ctrl_state.selectedIndex, lbl_day.text])).toEqual([
    [1, '剩余 01天03小时'],
    [0, '剩余 00天00小时'],
  ]);
  tap(view, 'card2', 'btn_buy');
  expect(paid).toEqual([12]);
  frames(28, 3600);
  expect(card1.ctrl_state.selectedIndex).toBe(0);
  fm.rechargeCtrl.SC_PrivilegePush({ Privilege: { ...status, PrivilegeId: 1, PrivilegeEndTime: NOW + 30 * 24 * 3600 } });
  expect(card1.ctrl_state.selectedIndex).toBe(1);
  // The page gets the gift of the day with either card.
  sent.length = 0;
  fm.rechargeCtrl.SC_PrivilegePush({ Privilege: { ...status, PrivilegeId: 2, PrivilegeEndTime: NOW + 30 * 24 * 3600 } });
  expect(sent).toEqual([['activity.privilege.card', null]]);
});

test('from the moment in which payments are closed, no paid offer opens', () => {
  fm.rechargeCtrl.SC_SwitchPush({ SwitchType: E_Switch.Pay, SwitchStatus: 2 });
  const act = undefined;
  for (const name of ['UI_MonthCardDlg', 'UI_FirstRechargeDlg', 'UI_LimitBuyDlg', 'UI_GemShopDlg'] as const) {
    uiMgr.show(name, { act });
    frames(30);
    expect(opened(name)).toBeUndefined();
  }
});

test('before the page of a pass is loaded, nothing can be bought or claimed', () => {
  const track = (PayId: number, IsBuy: number) => ({ PayId, IsBuy, Reward: [{ ItemId: 2, ItemCount: 1 }], RewardGet: 1, RewardGot: 0 });
  answers['activity.permit'] = { Id: 2, LeftDay: 0, Level: 1, Value: 0, List: [track(0, 1), track(42, 0)] };
  const view = open('UI_ActPassView');
  delete answers['activity.permit'];
  view.ctrl_page.selectedIndex = 2;
  tap(view, 'btn_buy1');
  tap(view, 'btn_get');
  expect([paid, sent.filter(([route]) => route === 'activity.permit.reward')]).toEqual([[], []]);
  view.ctrl_page.selectedIndex = 1;
  tap(view, 'btn_buy1');
  expect(paid).toEqual([42]);
  sent.length = 0;
  fm.rechargeCtrl.SC_PayPush({ PayId: 42 });
  expect(sent).toEqual([['activity.permit', { Type: 2 }]]);
});

test('a free gift of yesterday is not claimed today, when it has a price', () => {
  const day = { Day: 3, Status: E_RewardStatus.Claimable, FreeReward: [], PayReward: [], Consume: [{ ItemId: 2, ItemCount: 30 }] };
  answers['activity.sign'] = { List: [day] };
  fm.actCtrl.updateActList([{ ActivityId: 'sign', ActivityType: 9, Group: E_ActGroup.Container } as ActivityInfo]);
  fm.SystemCtrl.midnight = 1000 * (NOW + 60);
  const { cont } = open('UI_ActContainer4View2');
  frames(6);
  const page = (cont.children[0] as KitComponent).children[0] as UIActSignIn;
  const sign = (): void => tap(page.list_sign.children[0] as UIActSignInItem, 'btn_sign');
  const asked = (): string[] => sent.splice(0).map(([route]) => route);
  asked();
  sign();
  expect(asked()).toEqual(['activity.sign.reward']);
  DATE.setServerSec(NOW + 60);
  sign();
  expect(asked()).toEqual(['activity.sign']);
});

const week = Array.from({ length: 12 }, (_, i) => ({ Day: i + 1, Days: i + 1, Value: i + 1, Status: E_RewardStatus.Claimable }));
const rewards = { Reward: [], FreeReward: [], PayReward: [], Consume: [] };
test.each([
  ['sign-in', E_ActType.ActSignIn, 'activity.sign', 'list_sign', (List: object[]) => ({ List })],
  ['total of payments', E_ActType.ActTotalRecharge, 'activity.total.recharge', 'list_recharge', (List: object[]) => ({ List })],
  [
    'daily payments',
    E_ActType.ActDailyRecharge,
    'activity.daily.recharge.new',
    'list_recharge',
    (Daily: object[]) => ({ List: [{ Group: 1, Value: 60, Daily, Total: [] }] }),
  ],
])('the rewards for the %s open at the latest one', (_, ActivityType, route, name, page) => {
  answers[route] = page(week.map((day) => ({ ...day, ...rewards })));
  fm.actCtrl.updateActList([{ ActivityId: 'offer', ActivityType, Group: E_ActGroup.Container } as ActivityInfo]);
  const { cont } = open('UI_ActContainer4View2');
  frames(6);
  const list = ((cont.children[0] as KitComponent).children[0] as KitComponent).gC(name) as KitList;
  const last = list.children.at(-1) as KitObject;
  expect(list.scroller?.y).toBeGreaterThan(0);
  expect(last.y + last.height - (list.scroller?.y ?? 0)).toBeLessThanOrEqual(list.height);
});

test('the pages of paid offers claim what was paid for, and sell each pack at its kind of price', () => {
  const types = [E_ActType.ActDailyRecharge, E_ActType.ActTotalRecharge, E_ActType.ActTehui];
  const Reward = [{ ItemId: 2, ItemCount: 10 }];
  const day = (Days: number) => ({ Days, Status: E_RewardStatus.Claimable, Reward });
  answers['activity.daily.recharge.new'] = {
    DailyRecharge: 30,
    EndTime: 0,
    List: [{ Group: 4, Value: 60, Daily: [day(1), { ...day(2), Status: E_RewardStatus.NotReached }], Total: [day(2), day(4), day(7)] }],
  };
  const [reached, next] = [E_RewardStatus.Claimable, E_RewardStatus.NotReached].map((Status, i) => ({ Value: 6 + i, Status, Reward }));
  answers['activity.total.recharge'] = { TotalMoney: 6, List: [reached, next] };
  const pack = (Id: number) => ({ Id, Reward, Consume: [], BuyCount: 0, LimitCount: 1 });
  answers['activity.preferential.page'] = { GiftList: [101, 102, 103, 104].map(pack), DayEnd: 0, WeekEnd: 0, MonthEnd: 0 };
  fm.actCtrl.updateActList(
    types.map((ActivityType) => ({ ActivityId: `${ActivityType}`, ActivityType, Group: E_ActGroup.Container }) as ActivityInfo),
  );
  const watched = vi.spyOn(fm.sdkCtrl, 'showAd').mockImplementation(() => {});
  const view = open('UI_ActContainer4View2');
  const page = (index: number): KitComponent => {
    view.initPage(index);
    frames(6);
    sent.length = 0;
    return (view.cont.children[index] as KitComponent).children[0] as KitComponent;
  };
  const row = (list: unknown, index = 0) => (list as KitComponent).children[index] as KitComponent;

  const daily = page(0);
  expect(read(row(daily.gC('list_recharge'), 1))).toContain('50% 30/60');
  tap(row(daily.gC('list_recharge')), 'btn_get');
  for (const chest of ['btn_reward1', 'btn_reward2', 'btn_reward3']) tap(daily, chest);
  expect(sent.filter(([route]) => route.endsWith('reward.new')).map(([, body]) => body)).toEqual(
    [1, 2, 4, 7].map((Days) => ({ ActivityId: `${E_ActType.ActDailyRecharge}`, Group: 4, DailyType: Days === 1 ? 1 : 2, Days })),
  );
  const tiers = page(1).gC('list_recharge');
  tap(row(tiers), 'btn_get');
  expect(sent).toEqual([['activity.total.recharge.reward', null]]);
  tap(row(tiers, 1), 'btn_jump');
  frames(6);
  expect(opened('UI_GemShopDlg')).toBeDefined();
  const packs = page(2).gC('list_tehui');
  expect((row(packs, 3).gC('btn_pay') as KitButton).title).toMatch(/\d/);
  for (const [index, button] of ['btn_free', 'btn_video', 'btn_buy', 'btn_pay'].entries()) {
    expect(row(packs, index).gC(button)?.isShown).toBe(true);
    tap(row(packs, index), button);
  }
  expect([sent.map(([, body]) => body), watched.mock.calls.length, paid]).toEqual([
    [101, 103].map((Id) => ({ Id, ActivityId: `${E_ActType.ActTehui}` })),
    1,
    [Cfg.get('PreferentialGift', 104)?.PayId],
  ]);
  // The video has brought its pack.
  sent.length = 0;
  fm.sdkCtrl.emit(E_SDKCtrl.GetVideoReward, E_RewardVideoReason.TehuiLibao);
  expect(sent.map(([route]) => route)).toEqual(['activity.preferential.page']);
});

test('offers show what is claimed, can be claimed, was missed or is still far', () => {
  const { NotReached, Claimable, Claimed, Missed } = E_RewardStatus;
  const gift = (ItemCount: number) => [{ ItemId: 2, ItemCount }];
  const days = (...states: number[]) => states.map((Status, i) => ({ Days: i + 1, Status, Reward: gift(i + 1) }));
  answers['activity.daily.recharge.new'] = {
    DailyRecharge: 30,
    EndTime: NOW + 90_000,
    List: [
      { Group: 1, Value: 60, Daily: days(Claimed, Claimable, NotReached), Total: days(Claimed, Claimable, NotReached) },
      { Group: 2, Value: 300, Daily: days(NotReached), Total: days(NotReached, NotReached, NotReached) },
    ],
  };
  const signs = [Claimed, Missed, Claimable, NotReached].map((Status, i) => ({
    Day: i + 1,
    Status,
    FreeReward: gift(i + 1),
    PayReward: gift(10 * (i + 1)),
    Consume: gift(30),
  }));
  answers['activity.sign'] = { PayId: 21, UnlockStat: 1, WeekEnd: NOW + 90_000, List: signs };
  const tiers = [Claimed, Claimable, NotReached].map((Status, i) => ({ Value: 30 * (i + 1), Status, Reward: gift(i + 1) }));
  answers['activity.total.recharge'] = { TotalMoney: 45, List: tiers };
  const types = [E_ActType.ActDailyRecharge, E_ActType.ActSignIn, E_ActType.ActTotalRecharge];
  fm.actCtrl.updateActList(
    types.map(
      (ActivityType) => ({ ActivityId: `${ActivityType}`, ActivityType, Group: E_ActGroup.Container, EndTime: NOW }) as ActivityInfo,
    ),
  );
  const view = open('UI_ActContainer4View2');
  for (const [i, seen] of [
    '剩余时间：1天01时00分 1天 2天 3天 row-done 第一天 diamond 60 diamond 1 当日充值 100% 60/60 已领取 row-take 第二天 diamond 60 diamond 2 领取 当日充值 100% 60/60 第三天 diamond 60 diamond 3 前往充值 当日充值 50% 30/60 tab-chosen 每日60 diamond 每日300 diamond • resources',
    'row-done diamond 1 diamond 10 tick 周一 已签到 diamond 2 diamond 20 diamond 30 补签 周二 row-take diamond 3 diamond 30 签到 周三 未开启 diamond 4 diamond 40 周四 本周的签到豪礼已购买',
    '前的每一笔充值都算数 row-done 累计充值 30 diamond 1 100% 45/30 已领取 row-take 累计充值 60 diamond 2 领取 75% 45/60 累计充值 90 diamond 3 前往充值 50% 45/90',
  ].entries()) {
    view.initPage(i);
    frames(30);
    expectSeen(seen, read(view));
  }
  // Two of three days are paid.
  const daily = (view.cont.children[0] as KitComponent).children[0] as UIActDailyRecharge;
  expect(daily.progress.width).toBeCloseTo((2 / 3) * BAR);
  const track = (PayId: number, IsBuy: number, RewardGet: number, RewardGot: number) => ({
    PayId,
    IsBuy,
    Reward: [1, 2, 3].flatMap(gift),
    RewardGet,
    RewardGot,
  });
  for (const [IsBuy, seen] of [
    'row-done diamond 1 diamond 1 lock 已领取 未解锁 1 row-take diamond 2 diamond 2 lock 领取 未解锁 2 diamond 3 diamond 3 lock 未达成 未解锁 3 一键领取 解锁奖励 ¥6',
    'row-done row-take diamond 1 diamond 1 已领取 领取 1 row-take row-take diamond 2 diamond 2 领取 领取 2 diamond 3 diamond 3 未达成 未达成 3 一键领取 … 付费奖励已解锁',
  ].entries()) {
    answers['activity.permit'] = { Id: 2, LeftDay: 3, Level: 2, Value: 10, List: [track(0, 1, 2, 1), track(21, IsBuy, 2, 0)] };
    const pass = open('UI_ActPassView');
    frames(30);
    expectSeen(`剩余 3 天 10/50 等级 2 … ${seen}`, read(pass));
    expect(pass.progress.width).toBeCloseTo((10 / 50) * BAR);
    pass.close();
    frames(2);
  }
});
