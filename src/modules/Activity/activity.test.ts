import { expect, test, vi } from 'vitest';
import { E_JumpType, E_SystemRedType } from '../../../content/enums';
import { E_ActGroup, E_ChainGift, E_ItemId, E_OpenId } from '../../../content/vocabulary';
import type { UI_LuckyWheelItem } from '../../auto/Activity/UI_LuckyWheelItem';
import type { UI_RewardItem } from '../../auto/Common/UI_RewardItem';
import type { ActivityInfo, FreeReward } from '../../auto/messages';
import { BaseRed, Cfg, fm, soundMgr, uiMgr } from '../../framework';
import { answers, frames, NOW, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitComponent } from '../../uikit';
import { read } from '../reading.fixture';
import { ActUtil } from './ActUtil';
import { E_ActFreeRewardRedKey } from './E_ActRedKey';
import { snake } from './snake';
import type { UISevenDaySignItem } from './view/UISevenDaySignItem';

import.meta.glob(['./view/*.ts', '../Common/view/*.ts'], { eager: true });

useScreens('Activity');

const actInfo = { ActivityId: 'here' } as ActivityInfo;

function wheel() {
  const prize = (ItemId: number) => ({ ItemId, ItemCount: 1 });
  answers['online.roulette.page'] = { RewardConf: [1, 2, 3, 4, 5, 6, 7, 8].map((Id) => ({ Id, Items: prize(Id) })), EndTime: 0 };
  fm.itemCtrl.itemMap.set(E_ItemId.LuckyWheelTicket, 20);
  const view = open('UI_LuckyWheelView', { actInfo });
  const ticks = vi.spyOn(soundMgr, 'playTick').mockImplementation(() => {});
  const turn = (id: number) => {
    answers['online.roulette.open'] = { Items: [prize(id)], RewardId: [id, 1] };
    tap(view, 'btn_one');
  };
  /** The sector at the pointer. */
  const sector = () => view.wheels.findIndex(({ rotation }) => Math.round((view.wheel_content.rotation + rotation) / 45) % 8 === 0) + 1;
  const shown = () => {
    const dialog = opened('UI_GetItemDlg');
    const rows = dialog?.rows.map(([id]) => id);
    dialog?.close();
    frames(30);
    return rows;
  };
  return { view, ticks, turn, sector, shown };
}

test('the wheel stops at the sector that the server has drawn, even if the turn is skipped or the screen closed', () => {
  const { view, turn, sector, shown } = wheel();
  // A line between two prizes is as far from one as from the other.
  const { line } = view.wheels[0] as UI_LuckyWheelItem;
  const end = line.localToGlobal(line.width, line.height / 2);
  const ways = view.wheels.map(({ item_icon }) => {
    const { x, y } = item_icon.localToGlobal(item_icon.width / 2, item_icon.height / 2);
    return Math.hypot(x - end.x, y - end.y);
  });
  const [near, next] = ways.sort((a, b) => a - b);
  expect(near).toBeCloseTo(next ?? 0, 0);
  turn(4);
  frames(60);
  expect([shown(), view.btn_block.visible]).toEqual([undefined, true]);
  frames(400);
  expect([sector(), shown(), view.btn_block.visible]).toEqual([4, [4], false]);
  turn(2);
  frames(60);
  tap(view, 'btn_block');
  expect([sector(), shown()]).toEqual([2, [2]]);
  turn(7);
  view.close();
  frames(30);
  expect(shown()).toEqual([7]);
});

test('the wheel turns on from where it has stopped, without jumps, and each sector kicks the pointer', () => {
  const { view, ticks, turn, sector } = wheel();
  turn(4);
  frames(500);
  ticks.mockClear();
  turn(2);
  expect(sector()).toBe(4);
  const steps: number[] = [];
  const swings: number[] = [];
  for (let frame = 0; frame < 500; frame++) {
    const before = view.wheel_content.rotation;
    frames(1);
    steps.push(view.wheel_content.rotation - before);
    swings.push(Math.abs(view.pointer.rotation));
  }
  expect(Math.min(...steps)).toBeGreaterThanOrEqual(0);
  expect(Math.max(...steps)).toBeLessThan(10);
  const sectors = steps.reduce((sum, step) => sum + step) / 45;
  expect(Math.abs(ticks.mock.calls.length - sectors)).toBeLessThan(1.5);
  expect([Math.max(...swings) > 30, Math.max(...swings) < 80, swings.at(-1)]).toEqual([true, true, 0]);
});

test('on short screens the wheel leaves room to the tasks', () => {
  const view = open('UI_LuckyWheelView', { actInfo });
  const top = (height: number) => {
    view.resizeHeight(height);
    frames(1);
    return view.list_task.y;
  };
  expect(top(1334)).toBeLessThan(top(1624));
});

test('the piggy bank fills with diamonds and can be bought when it is full', () => {
  const bank = { Id: 1, Status: 0, MaxDiamond: 3000, PayList: 30 };
  const show = (TotalUseVit: number, Status: number) => {
    answers['main.piggy.bank'] = { TotalUseVit, PiggyBankList: [{ ...bank, Status }] };
    const dialog = open('UI_RichPigDlg', { actInfo });
    tap(dialog, 'btn_pay');
    dialog.close();
    return [dialog.progress.value, dialog.pig.ctrl_full.selectedIndex, told.splice(0)];
  };
  const tooEarly = ['进度满了才能购买哦'];
  expect([show(0, 0), show(1, 0), show(299, 0), show(500, 1)]).toEqual([
    [0, 0, tooEarly],
    [10, 1, tooEarly],
    [2990, 5, tooEarly],
    [3000, 6, []],
  ]);
});

test('the next task shows its remaining time, and the page is loaded again when it is over', () => {
  const task = (Time: number, Status: number) => ({ Time, Status, Items: { ItemId: 39, ItemCount: 1 }, Max: 1, Num: 0 });
  answers['online.roulette.task.page'] = { RewardConf: [task(0, 1), task(10, 2), task(30, 0), task(60, 0)], OnlineTime: 29 * 60 + 58 };
  const view = open('UI_LuckyWheelView', { actInfo });
  // The video task does not count as claimable here.
  tap(view, 'btn_get');
  expect(told).toEqual(['暂无可领奖励']);
  // They light the red dot of the entrance.
  expect(fm.actCtrl.wheelTasks).toHaveLength(4);
  const pages = () => sent.filter(([route]) => route === 'online.roulette.task.page').length;
  expect(pages()).toBe(1);
  frames(60);
  expect(view.list_task.children.map(read)).toEqual([
    'ticket_wheel 1 看视频 video 观看 0/1',
    'row-done ticket_wheel 1 在线10分钟 tick 已领取',
    'ticket_wheel 1 在线30分钟 clock 00:00:01',
    'ticket_wheel 1 在线60分钟 未达成',
  ]);
  frames(140);
  expect(pages()).toBe(2);
  frames(120);
  expect(pages()).toBe(3);
  // While the answer is on its way, the page is not requested again.
  delete answers['online.roulette.task.page'];
  frames(400);
  expect(pages()).toBe(4);
  // After the last task there is nothing to wait for.
  answers['online.roulette.task.page'] = { RewardConf: [task(0, 1), task(10, 2), task(30, 1), task(60, 1)], OnlineTime: 3600 };
  view.reqTask();
  frames(200);
  expect(pages()).toBe(5);
});

test('after midnight no chain of gifts is asked for that has just ended: the refusal would be shown to the player', () => {
  const chain = (ActivityId: string, Group: E_ActGroup, EndTime: number) => ({ ActivityId, Group, EndTime }) as ActivityInfo;
  fm.actCtrl.SC_ActivityPush({ ActivityList: [chain('old', E_ActGroup.FreeReward, NOW), chain('new', E_ActGroup.FreeReward2, NOW + 9)] });
  fm.SystemCtrl.setSystemRed([E_SystemRedType.ActivityFreeShop]);
  expect(sent.map(([, body]) => body)).toEqual([{ ActivityId: 'new' }]);
});

test.each<[how: string, type: E_ChainGift, button: string, price: string, request: string]>([
  ['free', E_ChainGift.Free, 'btn_get', '', 'activity.free.reward.get'],
  ['for a video', E_ChainGift.Video, 'btn_video', '', 'video.jump'],
  ['for diamonds', E_ChainGift.Items, 'btn_buy', 'diamond 120', 'activity.free.reward.get'],
  ['for money', E_ChainGift.Money, 'btn_pay', '¥', 'recharge.create.order'],
])('a gift of the chain can be had %s when its turn has come', (_, type, button, price, request) => {
  fm.itemCtrl.itemMap.set(E_ItemId.Diamond, 120);
  const { Id, PayId } = Cfg.allArr('FreeReward').find((row) => row.Type === type) ?? {};
  const take = (Status: number) => {
    answers['activity.free.reward.page'] = { FreeRewardList: [{ Id, Type: type, Reward: [], Status }], EndTime: 0 };
    const dialog = open('UI_FreeRewardDlg', { actInfo });
    sent.length = 0;
    expect(read(dialog.list_reward)).toContain(price);
    tap(dialog.list_reward.children[0] as KitComponent, button);
    dialog.close();
    return [...sent.map(([route, body]) => [route, (body as { PayId?: number } | null)?.PayId ?? 0]), ...told];
  };
  expect([take(1), take(0)]).toEqual([[[request, PayId]], ['请先领取上一档奖励']]);
});

test('lists begin with what the player has not claimed yet', () => {
  const status = (next: number, index: number) => (index < next ? 2 : index === next ? 1 : 0);
  const places = [0, 15].map((next) => {
    const gift = (Id: number) => ({ Id, Type: 1, Reward: [], Status: status(next, Id - 1) });
    const draw = (FreeId: number) => ({ FreeId, Reward: [], status: status(next, FreeId - 1) });
    const ids = Array.from({ length: 20 }, (_, index) => index + 1);
    answers['activity.free.reward.page'] = { FreeRewardList: ids.map(gift), EndTime: 0 };
    answers['activity.free.draw.page'] = { FreeDrawList: ids.map(draw) };
    const lists = [open('UI_FreeRewardDlg', { actInfo }).list_reward, open('UI_FreeDrawView', { actInfo }).list_task];
    const offsets = lists.map(({ scroller }) => scroller?.y ?? 0);
    uiMgr.init();
    return offsets.map((y) => y > 0);
  });
  expect(places).toEqual([
    [false, false],
    [true, true],
  ]);
});

test('dots show for how many turns the tickets last, and without any the wheel does not turn', () => {
  const view = open('UI_LuckyWheelView', { actInfo });
  const shown = () => [view.red_1.visible, view.red_10.visible];
  expect(shown()).toEqual([false, false]);
  const dots = (ItemCount: number) => {
    fm.itemCtrl.setItems([{ ItemId: E_ItemId.LuckyWheelTicket, ItemCount }]);
    return shown();
  };
  expect([10, 9, 0].map(dots)).toEqual([
    [true, true],
    [true, false],
    [false, false],
  ]);
  tap(view, 'btn_one');
  expect(sent.map(([route]) => route)).not.toContain('online.roulette.open');
});

test('the last day of the sign-in fills a line of its own', () => {
  const days = Array.from({ length: 7 }, (_, day) => ({ Value: day + 1, Status: 0, FreeReward: [] }));
  answers['activity.week.sign.page'] = { WeekDayList: days };
  const { children } = open('UI_SevenDaySignDlg').list_six;
  const [first, last] = [children[0], children[6]];
  expect([last?.x, (last?.width ?? 0) > 3 * (first?.width ?? 0)]).toEqual([first?.x, true]);
});

test('in the sign-in only the rewards of a day that can be claimed glow', () => {
  const reward = { ItemId: E_ItemId.Gold, ItemCount: 5 };
  answers['activity.week.sign.page'] = { WeekDayList: [2, 1, 0].map((Status, day) => ({ Value: day + 1, Status, FreeReward: [reward] })) };
  const days = open('UI_SevenDaySignDlg').list_six.children as UISevenDaySignItem[];
  expect(days.map(({ list_reward }) => (list_reward.children[0] as UI_RewardItem).ring.isShown)).toEqual([false, true, false]);
});

test('a chain of gifts closes when it ends', () => {
  fm.actCtrl.resetActList([actInfo]);
  open('UI_FreeRewardDlg', { actInfo });
  fm.actCtrl.resetActList([]);
  expect([told, opened('UI_FreeRewardDlg')]).toEqual([['活动已结束'], undefined]);
});

test('the ways to the wheel and to the draws tell when they are closed', () => {
  fm.SystemCtrl.unlockFuncs = [E_OpenId.LuckyWheel, E_OpenId.ThousandDraws];
  for (const way of [E_JumpType.OnlineWheel, E_JumpType.ThousandDraws]) fm.uiCtrl.jumpTo(way);
  expect(told).toEqual(['活动未开启', '活动未开启']);
});

test('a chain of gifts is laid out in two columns that run to and fro', () => {
  const order = (count: number) => {
    const gifts = Array.from({ length: count }, (_, Id) => ({ Id, Type: 1, Reward: [], Status: 0 }) satisfies FreeReward);
    return snake(gifts).map(({ data, isLast }) => `${data?.Id ?? '-'}${isLast ? '.' : ''}`);
  };
  expect(order(4)).toEqual(['0', '1', '3.', '2']);
  expect(order(5)).toEqual(['0', '1', '3', '2', '4.', '-']);
  expect(order(7)).toEqual(['0', '1', '3', '2', '4', '5', '-', '6.']);
  expect(order(0)).toEqual([]);
});

test('arrows lead from each gift of a chain to the next one', () => {
  const FreeRewardList = [101, 102, 103, 104, 105].map((Id) => ({ Id, Type: 1, Reward: [], Status: 0 }));
  answers['activity.free.reward.page'] = { FreeRewardList, EndTime: 0 };
  const cells = open('UI_FreeRewardDlg', { actInfo }).list_reward.children as KitComponent[];
  const arrows = cells.map(({ children }) => children.filter((child) => read(child) === 'next').map(({ rotation }) => rotation));
  expect(arrows).toEqual([[0], [90], [90], [180], [], []]);
  expect(read(cells[5] as KitComponent)).toBe('');
});

test('the home page offers what runs and is unlocked', () => {
  const numbers = (list: object) => Object.values(list).filter((id) => typeof id === 'number');
  const groups = numbers(E_ActGroup).map((Group) => ({ Group, ActivityId: `${Group}`, EndTime: 2 * NOW }) as ActivityInfo);
  const offered = (acts: ActivityInfo[], functions: E_OpenId[], payOpen = true) => {
    fm.actCtrl.resetActList(acts);
    fm.SystemCtrl.unlockFuncs = functions;
    fm.rechargeCtrl.payOpen = payOpen;
    return [...ActUtil.getLeftEntrance(), ...ActUtil.getRightEntrance()]
      .filter((entrance) => entrance.hasEntry())
      .map(({ Name }) => Name)
      .join(' ');
  };
  const all = numbers(E_OpenId);
  expect(offered(groups, all)).toBe(
    '首充 七日嘉年华 组队 海岛寻宝 超值礼包 连锁礼包 通行证 特惠活动 金猪罐 任务 英雄扭蛋 千抽福利 幸运转盘 七日签到',
  );
  expect(fm.actCtrl.monthCardOpenCondition()).toBe(true);
  expect(offered([], all)).toBe('组队 任务 英雄扭蛋 七日签到');
  expect(offered(groups, [])).toBe('连锁礼包');
  expect(fm.actCtrl.monthCardOpenCondition()).toBe(false);
  expect(offered(groups, all, false)).toBe('组队 超值礼包 连锁礼包 金猪罐 任务 英雄扭蛋 千抽福利 幸运转盘 七日签到');
});

test('a gift that is free or for a video lights the entrance of its chain, one for money does not', () => {
  BaseRed.root.add(E_ActFreeRewardRedKey.All);
  fm.SystemCtrl.unlockFuncs = [E_OpenId.FreeReward];
  fm.actCtrl.resetActList([{ ...actInfo, Group: E_ActGroup.FreeReward }]);
  const isLit = (Type: E_ChainGift) => {
    fm.actCtrl.freeRewards.set('here', { FreeRewardList: [{ Id: 1, Type, Reward: [], Status: 1 }], EndTime: 0 });
    return BaseRed.getRed(`${E_ActFreeRewardRedKey.Chain}_${E_ActGroup.FreeReward}`)?.redLogic();
  };
  expect([E_ChainGift.Free, E_ChainGift.Video, E_ChainGift.Items, E_ChainGift.Money].map(isLit)).toEqual([true, true, false, false]);
});
