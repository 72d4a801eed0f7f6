import { expect, test, vi } from 'vitest';
import { E_SystemRedType } from '../../../content/enums';
import { FAST_PATROL_PRICE } from '../../../content/limits';
import { E_ActGroup, E_ItemId, E_OpenId } from '../../../content/vocabulary';
import type { UI_GetWayItem } from '../../auto/Common/UI_GetWayItem';
import type { ActivityInfo, UserInfo } from '../../auto/messages';
import { trouble } from '../../boot/trouble';
import { Cfg, fm, uiMgr } from '../../framework';
import { Server, StatusCode } from '../../network';
import { answers, frames, NOW, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitObject } from '../../uikit';
import { E_RechargeCtrl } from '../Recharge/E_Recharge';
import { read } from '../reading.fixture';
import { T_GameMode } from '../shared/E_Game';
import { E_UserCtrl } from '../shared/E_User';
import { GameStart } from '../shared/GameStart';
import { E_ReturnUIType } from '../shared/UICtrl';
import { E_StageCtrl } from './E_Stage';
import type { UIActEntrance } from './view/UIActEntrance';

import.meta.glob(['./view/*.ts', '../Menu/view/*.ts'], { eager: true });

useScreens('Main');

const activity = (Group: E_ActGroup) =>
  ({ Group, ActivityId: `${Group}`, ActivityStat: 1, StartTime: 0, EndTime: 2 * NOW }) as ActivityInfo;

test('without payments the offers are hidden but the team stays, and folded entrances unfold for the way to a task', () => {
  fm.SystemCtrl.unlockFuncs = Object.values(E_OpenId).filter((id) => typeof id === 'number');
  fm.actCtrl.resetActList([E_ActGroup.SevenDay, E_ActGroup.PiggyBank, E_ActGroup.LuckyWheel].map(activity));
  fm.taskCtrl.taskInfo = { Id: 1, Value: 0, Max: 1, Status: 0, TaskType: 10, Reward: [] };
  const home = open('UI_MainPage').MainView;
  const column = () => [home.list_act, home.panel_left, home.btn_act_collaps].map(({ visible }) => visible);
  expect(column()).toEqual([true, true, true]);

  const { numItems: all, height } = home.list_right;
  const last = home.list_right.children.at(-1) as KitObject;
  expect(last.y + last.height).toBeLessThanOrEqual(height);
  const folds = [home.btn_act_collaps, home.btn_right_collaps];
  const arrows = () => folds.map(({ ctrl_type }) => ctrl_type.selectedIndex);
  for (const fold of folds) fold.fireClick();
  frames(20);
  expect([home.list_act.numItems, home.list_right.numItems, home.list_right.height < height, arrows()]).toEqual([1, 1, true, [1, 1]]);
  home.task.fireClick();
  frames(20);
  expect([home.list_right.numItems, home.list_right.height, arrows()]).toEqual([all, height, [0, 0]]);

  fm.rechargeCtrl.payOpen = false;
  fm.rechargeCtrl.emit(E_RechargeCtrl.PayOpen);
  expect(column()).toEqual([true, false, false]);
});

test('the open home page shows what is unlocked, and no task after the last one', () => {
  fm.taskCtrl.taskInfo = { Id: 1, Value: 1, Max: 1, Status: 1, TaskType: 10, Reward: [] };
  const home = open('UI_MainPage').MainView;
  const seen = () => [home.btn_patrol, home.btn_endless, home.btn_pvp, home.task].map(({ visible }) => visible);
  expect(seen()).toEqual([false, false, false, false]);
  fm.SystemCtrl.SC_ScenePush({ UnlockScene: [E_OpenId.Patrol, E_OpenId.Endless, E_OpenId.Pvp, E_OpenId.MainTask] });
  expect(seen()).toEqual([true, true, true, true]);
  answers['task.main.task.reward'] = { Id: 0 };
  tap(home, 'task', 'btn_get');
  expect(seen()).toEqual([true, true, true, false]);
});

test('an entrance has a red dot while something waits behind it, and goes with its activity', () => {
  GameStart.resetRed();
  fm.SystemCtrl.unlockFuncs = [E_OpenId.LuckyWheel];
  fm.actCtrl.resetActList([activity(E_ActGroup.LuckyWheel)]);
  const home = open('UI_MainPage').MainView;
  const dots = () =>
    [home.list_act, home.list_right].flatMap(({ children }) => children.map((entrance) => (entrance as UIActEntrance).red?.visible));
  expect(dots()).not.toContain(true);
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.LuckyWheelTicket, ItemCount: 1 }]);
  frames(20);
  expect(dots()).toContain(true);
  const shaking = () => (home.list_right.children as UIActEntrance[]).some(({ ani_shake }) => ani_shake.isPlaying);
  expect(shaking()).toBe(true);
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.LuckyWheelTicket, ItemCount: 0 }]);
  frames(20);
  expect([dots().includes(true), shaking()]).toEqual([false, false]);
  const { length } = dots();
  fm.actCtrl.resetActList([]);
  expect(dots()).toHaveLength(length - 1);
});

test('the buttons of the home page have red dots when the server tells that something waits there', () => {
  GameStart.resetRed();
  fm.StageCtrl.maxStage = 1;
  fm.userCtrl.UserInfo = {} as UserInfo;
  fm.SystemCtrl.unlockFuncs = [E_OpenId.Patrol, E_OpenId.MonthCard];
  fm.actCtrl.resetActList([activity(E_ActGroup.MonthCard)]);
  const { btn_patrol, btn_more, btn_month_card } = open('UI_MainPage').MainView;
  const dots = () => {
    frames(20);
    return [btn_patrol, btn_more, btn_month_card].map(({ red }) => red.visible);
  };
  expect(dots()).toEqual([false, false, false]);
  fm.SystemCtrl.setSystemRed([E_SystemRedType.PatrolReward, E_SystemRedType.Notice]);
  fm.SystemCtrl.setRewardRed([1]);
  expect(dots()).toEqual([true, true, true]);
  fm.rechargeCtrl.payOpen = false;
  fm.rechargeCtrl.emit(E_RechargeCtrl.PayOpen);
  expect([btn_patrol.isShown, btn_month_card.isShown]).toEqual([true, false]);
});

test('a hero who is chosen over the home page stands there afterwards', () => {
  const home = open('UI_MainPage').MainView;
  fm.heroCtrl.SC_Hero_Select(301);
  expect(home.hero.url).toContain('301');
  // The answer was lost.
  fm.heroCtrl.useHeroId = 500;
  fm.userCtrl.emit(E_UserCtrl.MainSceneInfo);
  expect(home.hero.url).toContain('500');
  // Who has no pet yet is followed by the first one.
  expect(home.pet.url).toContain('fox');
});

test('the power on the home page rises to the new one, once', () => {
  const { userCtrl } = fm;
  const visit = () => {
    const { lbl_power } = open('UI_MainPage').MainView;
    const rises = Number(lbl_power.text) < userCtrl.power;
    frames(40);
    return [rises, lbl_power.text];
  };
  userCtrl.power = 100;
  visit();
  userCtrl.power = 200;
  expect([visit(), visit()]).toEqual([
    [true, '200'],
    [false, '200'],
  ]);
  // The page is open when the server tells the new power. Attack and health may stay.
  for (const Power of [300, 400]) {
    userCtrl.SC_PowerPush({ Power, ATK: 20, HP: 200 });
    frames(100);
    expect(opened('UI_MainPage')?.MainView.lbl_power.text).toBe(String(Power));
  }
});

const record = { MaxProgress: 0, AwardStatus: [0, 0, 0], MaxBlood: 0, Award1: [], Award2: [], Award3: [], IsPaid: 0 };

test.each([
  ['is offered', 1, '×0'],
  ['is no longer offered after another battle', 0, '×5'],
])('the free second start of a stage %s', (_, IsPaid, price) => {
  fm.StageCtrl.maxStage = 2;
  fm.StageCtrl.curStage = 3;
  for (const Stage of [1, 2, 3, 4]) fm.StageCtrl.stageMap.set(Stage, { ...record, Stage, IsPaid: Stage === 1 ? 1 : 0 });
  answers['chapter.choose'] = { ChapterList: [{ ...record, Stage: 1, IsPaid }] };
  const home = open('UI_MainPage').MainView;
  home.btn_left.fireClick();
  home.btn_left.fireClick();
  expect(home.btn_play.lbl_price.text).toBe(price);
  // The battle is that of the shown stage.
  home.btn_play.fireClick();
  expect(sent.at(-1)).toEqual(['battle.level.start', { StageId: 1 }]);
});

test('the chests of a stage shake until they are claimed', () => {
  const chapter = (status: number) => ({ ...record, Stage: 1, MaxBlood: 10_000, AwardStatus: [status, status, status] });
  fm.StageCtrl.stageMap.set(1, chapter(0));
  const { btn_chest_0, btn_chest_1, btn_chest_2 } = open('UI_MainPage').MainView;
  const shaking = () => [btn_chest_0, btn_chest_1, btn_chest_2].map(({ anim_get }) => anim_get.isPlaying);
  expect(shaking()).toEqual([true, true, true]);
  fm.StageCtrl.stageMap.set(1, chapter(1));
  fm.StageCtrl.emit(E_StageCtrl.StageInfo);
  expect(shaking()).toEqual([false, false, false]);
});

test('a lost record of a stage is requested again by a tap on its battle or its chests', () => {
  const home = open('UI_MainPage').MainView;
  const lose = () => vi.mocked(Server.request).mock.lastCall?.[3]?.({ Code: 0, Message: '' });
  const requests = [home.btn_play, home.btn_chest_0].map((button) => {
    lose();
    sent.length = 0;
    button.fireClick();
    return sent.slice();
  });
  expect(requests).toEqual(Array(2).fill([['chapter.choose', { StartIndex: 1, Limit: 1 }]]));
});

test('in the list of all stages only those up to the next one can be chosen', () => {
  fm.StageCtrl.maxStage = 2;
  const home = open('UI_MainPage').MainView;
  const list = open('UI_MainStageListView');
  for (const stage of [0, 4]) list.list_stage.children[stage]?.fireClick();
  expect([told, list.isDisposed]).toEqual([['当前关卡未解锁'], false]);
  expect(read(list.list_stage)).toContain('lock 4 ·');
  list.list_stage.children[3]?.fireClick();
  expect([list.isDisposed, home.btn_play.looksGray]).toEqual([true, false]);
});

test('the way to a task leads back to the next stage, whose battle its guide points to', () => {
  fm.StageCtrl.maxStage = 1;
  for (const Stage of [1, 2, 3]) fm.StageCtrl.stageMap.set(Stage, { ...record, Stage });
  fm.taskCtrl.taskInfo = { Id: 2, Value: 1, Max: 2, Status: 0, TaskType: 7, Reward: [] };
  const home = open('UI_MainPage').MainView;
  home.btn_right.fireClick();
  expect(home.btn_play.looksGray).toBe(true);
  home.task.fireClick();
  expect(home.btn_play.looksGray).toBe(false);
});

test('the list of stages stays where it is after a claim, and when it grows at its end', () => {
  fm.StageCtrl.maxStage = 50;
  for (let Stage = 1; Stage <= 50; Stage++) fm.StageCtrl.stageMap.set(Stage, { ...record, Stage });
  const dialog = open('UI_ChapterListDlg', { stage: 20 });
  const list = dialog.list_chapter;
  for (const [row, change] of [
    [0, () => fm.StageCtrl.emit(E_StageCtrl.StageInfo)],
    [20, () => dialog.pull_up_list_chapter()],
  ] as const) {
    list.scrollToItem(row);
    const place = list.scroller?.y;
    change();
    expect(list.scroller?.y).toBe(place);
  }
  expect(list.numItems).toBe(31);
  dialog.pull_down_list_chapter();
  expect(list.numItems).toBe(40);
  tap(dialog, 'btn_focus');
  frames(60);
  expect(read(list)).toContain('第20关');
});

test.each([1, 2, 4])('the bubble of a chest at the edge has room for %i rewards, and stays on the screen', (count) => {
  const reward = Array.from({ length: count }, (_, i) => ({ ItemId: i + 1, ItemCount: 1 }));
  const bubble = open('UI_StageBoxDetailDlg', { x: 740, y: 600, state: 0, reward });
  const list = bubble.list_reward;
  const last = list.children.at(-1) as KitObject;
  expect(last.x + last.width).toBeLessThanOrEqual(list.width);
  expect(last.y + last.height).toBeLessThanOrEqual(list.height);
  expect(list.x + list.width / 2).toBeLessThan(bubble.width);
  expect(bubble.lbl_title.x + bubble.lbl_title.width / 2).toBeCloseTo(list.x);
});

test('the list of functions opens at a gift that can be claimed, and ends with those that are claimed', () => {
  const gifts = Cfg.allArr('FunctionEnabled')
    .filter(({ DisplayReward }) => DisplayReward[0]?.length)
    .sort((a, b) => a.Order - b.Order);
  const [first, late] = [gifts[0], gifts.at(-1)] as [(typeof gifts)[0], (typeof gifts)[0]];
  fm.SystemCtrl.unlockFuncs = [first.Id, late.Id];
  fm.SystemCtrl.getedFunctionReward = [first.Id];
  const { list_func } = open('UI_FunctionPreviewDlg');
  frames(30);
  expect(read(list_func)).toContain('领取');
  list_func.scrollToItem(gifts.length - 1);
  frames(2);
  expect(read(list_func.children.at(-1) as KitObject)).toContain(first.Name);
});

test('the bubble of a chest stands above it', () => {
  const [x, y] = [300, 900];
  const { list_reward: list } = open('UI_StageBoxDetailDlg', { x, y, state: 0, reward: [{ ItemId: 1, ItemCount: 1 }] });
  // The tip of the bubble is below its rewards.
  expect([list.x, list.y]).toEqual([x, y - 40]);
});

test('the ways to an item stay open after a tap on a locked one', () => {
  const dialog = open('UI_ItemInfoDlg', { itemId: E_ItemId.Gold });
  const toPatrol = () => tap(dialog.list_way.children[0] as UI_GetWayItem, 'btn_jump');
  fm.SystemCtrl.unlockFuncs = [];
  toPatrol();
  expect([told, dialog.isDisposed]).toEqual([['功能未开启'], false]);
  fm.SystemCtrl.unlockFuncs = [E_OpenId.Patrol];
  toPatrol();
  expect([opened('UI_PatrolDlg') !== undefined, dialog.isDisposed]).toEqual([true, true]);
});

test.each<[what: string, tries: number, stamina: number, cards: boolean, outcome: unknown]>([
  ['costs stamina', 1, FAST_PATROL_PRICE, true, ['patrol.get.reward', { PatrolType: 2 }]],
  ['has no limit with a month card', -1, FAST_PATROL_PRICE, true, ['patrol.get.reward', { PatrolType: 2 }]],
  ['without stamina offers some', 1, FAST_PATROL_PRICE - 1, true, 'UI_PowerBuyDlg'],
  ['beyond the limit offers the card', 0, FAST_PATROL_PRICE, true, 'UI_MonthCardDlg'],
  ['beyond the limit is refused while no cards are sold', 0, FAST_PATROL_PRICE, false, '次数不足'],
])('a fast patrol %s', (_, remainingTries, power, cards, outcome) => {
  answers['patrol.info'] = { StageId: 1, PatrolTime: 3600, rewards: [], TimePatrolReward: [], remainingTries, VideoTime: 0 };
  fm.StageCtrl.maxStage = 1;
  fm.canteenCtrl.power = power;
  vi.spyOn(fm.actCtrl, 'monthCardOpenCondition').mockReturnValue(cards);
  const dialog = open('UI_PatrolDlg');
  expect([dialog.txt_time.text, dialog.btn_fast.looksGray]).toEqual(['01:00:01', remainingTries === 0]);
  expect(read(dialog)).toContain(remainingTries < 0 ? '无限次' : `今日剩余 ${remainingTries} 次`);
  const shown = vi.spyOn(uiMgr, 'show');
  sent.length = 0;
  tap(dialog, 'btn_fast');
  expect([...sent, ...shown.mock.calls.map(([name]) => name), ...told]).toEqual([outcome]);
});

test('an open patrol counts on, asks each minute what has gathered, and ends after twelve hours', () => {
  fm.StageCtrl.maxStage = 1;
  const page = { StageId: 1, rewards: [], TimePatrolReward: [], remainingTries: 1, VideoTime: 0 };
  answers['patrol.info'] = { ...page, PatrolTime: 12 * 3600 - 30 };
  const { txt_time } = open('UI_PatrolDlg');
  sent.length = 0;
  const seen = [0, 10, 30, 20].map((seconds) => {
    frames(seconds, 1);
    return [txt_time.text, sent.length];
  });
  expect(seen).toEqual([
    ['11:59:31', 0],
    ['11:59:41', 0],
    ['已达到最大巡逻时间', 0],
    ['11:59:31', 1],
  ]);
});

test.each([
  ['its start got lost', false],
  ['its files do not arrive', true],
])('a battle that could not begin because %s leaves nothing behind: the next one leads back to the home page', async (_, hasBegun) => {
  const { GameCtrl, uiCtrl } = fm;
  vi.spyOn(trouble, 'ask').mockResolvedValue(false);
  vi.spyOn(uiMgr, 'show').mockResolvedValue(false);
  GameCtrl.prepare(T_GameMode.Boss);
  vi.spyOn(GameCtrl.mode, 'start').mockImplementation((begun, lost) =>
    hasBegun ? begun() : lost({ Code: StatusCode.Timeout, Message: '' }),
  );
  uiCtrl.returnUI = E_ReturnUIType.BossTrial;
  await new Promise((failed) => GameStart.FightStart(T_GameMode.Boss, undefined, failed));
  expect(uiCtrl.returnUI).toBe(E_ReturnUIType.None);
});
