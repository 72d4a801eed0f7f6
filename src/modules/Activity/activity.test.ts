import { expect, test, vi } from 'vitest';
import { E_SystemRedType } from '../../../content/enums';
import { E_ActGroup, E_ItemId, E_OpenId } from '../../../content/vocabulary';
import type { ActivityInfo, FreeReward } from '../../auto/messages';
import { Cfg, fm, soundMgr } from '../../framework';
import { answers, frames, NOW, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitComponent } from '../../uikit';
import { ActUtil } from './ActUtil';
import { snake } from './snake';

import.meta.glob(['./view/*.ts', '../Common/view/*.ts'], { eager: true });

useScreens('Activity');

const actInfo = { ActivityId: 'here' } as ActivityInfo;

test('the wheel stops at the sector that the server has drawn, even if the turn is skipped or the screen closed', () => {
  const prize = (ItemId: number) => ({ ItemId, ItemCount: 1 });
  answers['online.roulette.page'] = { RewardConf: [1, 2, 3, 4, 5, 6, 7, 8].map((Id) => ({ Id, Items: prize(Id) })), EndTime: 0 };
  fm.itemCtrl.itemMap.set(E_ItemId.LuckyWheelTicket, 20);
  const view = open('UI_LuckyWheelView', { actInfo });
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

  const ticks = vi.spyOn(soundMgr, 'playTick').mockImplementation(() => {});
  turn(4);
  frames(60);
  expect([shown(), view.btn_block.visible]).toEqual([undefined, true]);
  frames(400);
  expect(ticks.mock.calls.length).toBeGreaterThan(16);
  expect([sector(), shown()]).toEqual([4, [4]]);
  // The next turn begins where the last one has ended.
  ticks.mockClear();
  turn(2);
  expect(sector()).toBe(4);
  const start = view.wheel_content.rotation;
  frames(10);
  expect(view.wheel_content.rotation).toBeGreaterThan(start);
  frames(50);
  expect(ticks).toHaveBeenCalled();
  tap(view, 'btn_block');
  expect([sector(), shown()]).toEqual([2, [2]]);
  turn(7);
  view.close();
  frames(30);
  expect(shown()).toEqual([7]);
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
  expect(view.coutDownIndex).toBe(2);
  // The video task does not count as claimable here.
  tap(view, 'btn_get');
  expect(told).toEqual(['暂无可领奖励']);
  const pages = () => sent.filter(([route]) => route === 'online.roulette.task.page').length;
  expect(pages()).toBe(1);
  frames(200);
  expect(pages()).toBe(2);
});

test('after midnight no chain of gifts is asked for that has just ended: the refusal would be shown to the player', () => {
  const chain = (ActivityId: string, Group: E_ActGroup, EndTime: number) => ({ ActivityId, Group, EndTime }) as ActivityInfo;
  fm.actCtrl.updateActList([chain('old', E_ActGroup.FreeReward, NOW), chain('new', E_ActGroup.FreeReward2, NOW + 9)]);
  fm.SystemCtrl.setSystemRed([E_SystemRedType.ActivityFreeShop]);
  expect(sent.map(([, body]) => body)).toEqual([{ ActivityId: 'new' }]);
});

test('a gift of the chain can be bought for diamonds', () => {
  fm.itemCtrl.itemMap.set(E_ItemId.Diamond, 120);
  const gift = Cfg.allArr('FreeReward').find(({ ItemCost }) => ItemCost[0] === E_ItemId.Diamond);
  answers['activity.free.reward.page'] = { FreeRewardList: [{ Id: gift?.Id, Type: 3, Reward: [], Status: 1 }], EndTime: 0 };
  const dialog = open('UI_FreeRewardDlg', { actInfo });
  tap(dialog.list_reward.children[0] as KitComponent, 'btn_buy');
  expect(sent.at(-1)?.[0]).toBe('activity.free.reward.get');
});

test('the wheel does not turn without tickets', () => {
  tap(open('UI_LuckyWheelView', { actInfo }), 'btn_one');
  expect(sent.map(([route]) => route)).not.toContain('online.roulette.open');
});

test('a chain of gifts closes when it ends', () => {
  fm.actCtrl.resetActList([actInfo]);
  open('UI_FreeRewardDlg', { actInfo });
  fm.actCtrl.resetActList([]);
  expect([told, opened('UI_FreeRewardDlg')]).toEqual([['活动已结束'], undefined]);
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
  expect(offered([], all)).toBe('组队 任务 英雄扭蛋 七日签到');
  expect(offered(groups, [])).toBe('连锁礼包');
  expect(offered(groups, all, false)).toBe('组队 超值礼包 连锁礼包 金猪罐 任务 英雄扭蛋 千抽福利 幸运转盘 七日签到');
});
