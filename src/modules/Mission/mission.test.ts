import { expect, test } from 'vitest';
import { E_JumpType, E_RewardVideoReason, E_SystemRedType } from '../../../content/enums';
import { E_ItemId, E_OpenId } from '../../../content/vocabulary';
import type { UI_SevenDayMissionTab } from '../../auto/Mission/UI_SevenDayMissionTab';
import type { ActivityInfo, TaskInfo } from '../../auto/messages';
import { BaseRed, Cfg, fm, LayerType, uiMgr } from '../../framework';
import { answers, frames, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitObject } from '../../uikit';
import { E_FightRedKey } from '../Main/E_FightRedKey';
import { expectSeen, read } from '../reading.fixture';
import { E_UICtrl } from '../shared/UICtrl';
import { E_TaskCtrl } from './E_Task';
import type { UICampMissionItem } from './view/UICampMissionItem';
import type { UIMissionItem } from './view/UIMissionItem';

import.meta.glob(['./view/*.ts', '../Main/view/UIStageBoxDetailDlg.ts'], { eager: true });

useScreens('Mission');

const task = (Id: number, Status: number, TaskType = 10): TaskInfo => ({
  Id,
  Status,
  TaskType,
  Value: Status ? 3 : 1,
  Max: 3,
  Reward: [{ ItemId: E_ItemId.DailyTaskActive, ItemCount: 10 }],
});
const chest = (Id: number, Pos: number, Status: number) => ({ Id, Pos, Status, Award: [{ ItemId: E_ItemId.Gold, ItemCount: 5 }] });
const page = (Type: number, TaskInfo: TaskInfo[], Progress: number) => ({
  Type,
  TaskInfo,
  Progress,
  ProgressAwards: [chest(1, 10, 2), chest(2, 30, 1), chest(3, 60, 0), chest(4, 100, 0)],
  WeekProgress: 0,
  WeekProgressAwards: [chest(5, 150, 0)],
});

test('claimable daily tasks come first, and a tap on a chest claims it or shows its content', () => {
  answers['task.page'] = page(2, [task(4, 2), task(3, 0), task(2, 1), task(1, 0), task(5, 1)], 45);
  fm.taskCtrl.openMissionDlg();
  frames(30);
  const dialog = opened('UI_MissionDlg');
  if (!dialog) throw new Error('not open');
  // Task 5 is left out, because its function is locked.
  expect(dialog.list.map(({ Id }) => Id)).toEqual([2, 1, 3, 4]);
  expect(dialog.daily_progress.bar.fillAmount).toBeCloseTo(0.625);
  expect(dialog.weekly_progress.bar.fillAmount).toBe(0);

  sent.length = 0;
  answers['task.get.reward'] = page(2, [task(2, 2)], 100);
  tap(dialog.list_mission.children[0] as UIMissionItem, 'btn_get');
  tap(dialog.daily_progress, 'btn_chest_0', 'btn_get');
  tap(dialog.daily_progress, 'btn_chest_1', 'btn_get');
  tap(dialog.daily_progress, 'btn_chest_2', 'btn_get');
  expect(sent).toEqual([
    ['task.get.reward', { Type: 2, Id: 2 }],
    ['task.get.pot.reward', { Type: 2, Id: 2 }],
  ]);
  frames(10);
  expect(opened('UI_StageBoxDetailDlg')?.uiData.reward).toEqual(chest(3, 60, 0).Award);
  frames(30);
  expect([dialog.list.length, dialog.daily_progress.bar.fillAmount]).toEqual([1, 1]);
});

test('tasks and chests show how far the player is, and what is claimed', () => {
  const unrewarded = { ...task(4, 0), Reward: [] };
  const list = (Type: number) => ({ ...page(Type, [task(1, 2), task(2, 1), task(3, 0), unrewarded], 45), WeekProgress: 75 });
  fm.SystemCtrl.unlockFuncs = Cfg.allArr('FunctionEnabled').map(({ Id }) => Id);
  answers['task.page'] = list(2);
  answers['guild.task.page'] = list(4);
  fm.taskCtrl.openMissionDlg();
  frames(40);
  expectSeen(
    'active_day 45 63% chest-brown-open tick 10 rays chest-blue • 30 chest-purple 60 chest-red 100 active_week 75 50% chest-brown 150 … 登录3天 (3/3) 100% 领取 • active_day 10 登录3天 (1/3) 33% 登录3天 (1/3) 33% row-done active_day 10 登录3天 (3/3) 100% tick 已领取',
    read(opened('UI_MissionDlg') as KitObject),
  );
  fm.taskCtrl.openCampMissionDlg();
  frames(40);
  expectSeen(
    '45 45% chest-brown-open tick 10 rays chest-blue • 30 chest-purple 60 … 登录3天 (3/3) active_day 10 领取 • 登录3天 (1/3) active_day 10 登录3天 (1/3) row-done 登录3天 (3/3) active_day 10 tick 已领取',
    read(opened('UI_CampMissionDlg') as KitObject),
  );
});

test('a jump to the open task list closes the screens above it, and opens no second list', () => {
  answers['task.page'] = page(2, [task(5, 0)], 0);
  fm.SystemCtrl.unlockFuncs = Cfg.allArr('FunctionEnabled').map(({ Id }) => Id);
  for (let i = 0; i < 2; i++) {
    expect(fm.uiCtrl.jumpTo(E_JumpType.DailyTask)).toBe(true);
    frames(30);
  }
  expect(uiMgr.getTray(LayerType.full)?.views.map((view) => view.getConstructor().getCLS_NAME())).toEqual(['UI_MissionDlg']);
  // All functions are open, so no task is left out.
  expect(opened('UI_MissionDlg')?.list).toHaveLength(1);
});

test('each tab of the task list has a red dot while something can be claimed there', () => {
  fm.SystemCtrl.unlockFuncs = [E_OpenId.DailyTask];
  BaseRed.root.add(E_FightRedKey.Task);
  fm.taskCtrl.dailyTaskInfo = page(2, [], 0);
  const dialog = open('UI_MissionDlg');
  const dots = (daily: number, tier: number): boolean[] => {
    fm.taskCtrl.dailyTaskInfo = { ...page(2, [task(1, daily)], 0), ProgressAwards: [] };
    fm.taskCtrl.achievementInfo = {
      AchievenmentList: [{ Id: 1, Group: 1, TaskType: 10, NowValue: 3, Value: 3, Status: tier, Reward: [] }],
    };
    fm.taskCtrl.emit(E_TaskCtrl.TaskInfo);
    frames(30);
    return [dialog.task_red.visible, dialog.achievement_red.visible];
  };
  expect([dots(1, 0), dots(0, 1)]).toEqual([
    [true, false],
    [false, true],
  ]);
});

test('achievements are loaded once, and again after a claim', () => {
  fm.taskCtrl.dailyTaskInfo = page(2, [], 0);
  const dialog = open('UI_MissionDlg');
  const tier = { Group: 7, TaskType: 10, Value: 3, Reward: [] };
  answers['task.achievement.page'] = {
    AchievenmentList: [
      { Id: 701, Status: 0, NowValue: 1, ...tier },
      { Id: 801, Status: 1, NowValue: 3, ...tier },
    ],
  };
  answers['task.achievement.get'] = {};
  fm.SystemCtrl.setSystemRed([E_SystemRedType.Achievement]);
  for (const tab of [1, 0, 1]) dialog.ctrl_type.selectedIndex = tab;
  frames(2);
  expect(fm.SystemCtrl.hasRed(E_SystemRedType.Achievement)).toBe(false);
  expect(dialog.listAchieve.map(({ Id }) => Id)).toEqual([801, 701]);
  tap(dialog.list_achievement.children[0] as UIMissionItem, 'btn_get');
  expect(sent.map(([route]) => route)).toEqual(['task.achievement.page', 'task.achievement.get', 'task.achievement.page']);
});

test('an empty list of achievements is not loaded again', () => {
  fm.taskCtrl.dailyTaskInfo = page(2, [], 0);
  answers['task.achievement.page'] = { AchievenmentList: [] };
  const dialog = open('UI_MissionDlg');
  for (const tab of [1, 0, 1]) dialog.ctrl_type.selectedIndex = tab;
  expect(sent.map(([route]) => route)).toEqual(['task.achievement.page']);
});

test.each([
  ['UI_MissionDlg', E_ItemId.DailyTaskActive],
  ['UI_MissionDlg', E_ItemId.WeelkyTaskActive],
  ['UI_CampMissionDlg', E_ItemId.CampActive],
  ['UI_SevenDayMissionDlg', E_ItemId.SevenDayActive],
] as const)('%s lets new points %i fly to their bar', (screen, points) => {
  fm.taskCtrl.dailyTaskInfo = page(2, [], 0);
  open(screen, { act: undefined });
  fm.uiCtrl.emit(E_UICtrl.FlyItemAnim, E_ItemId.Diamond, 10);
  frames(2);
  expect(opened('UI_FlyItemDlg')).toBeUndefined();
  fm.uiCtrl.emit(E_UICtrl.FlyItemAnim, points, 10);
  frames(2);
  expect(opened('UI_FlyItemDlg')?.uiData.items).toEqual([[points, 10]]);
});

test('a claimed time reward is removed, and the last one takes its place', () => {
  const gifts = [1, 2, 3].map((Id) => ({ Id, Value: 0, Consume: [], Reward: [], RefuseReward: [] }));
  fm.taskCtrl.SC_TriggerPush({ GiftList: [...gifts] });
  answers['trigger.online.reward'] = {};
  fm.taskCtrl.CS_Trigger_GetTimeReward(gifts[0] as (typeof gifts)[0]);
  fm.taskCtrl.CS_Trigger_GetTimeReward(gifts[0] as (typeof gifts)[0]);
  expect(fm.taskCtrl.triggerGifts.map(({ Id }) => Id)).toEqual([3, 2]);
});

test('tasks of later days stay locked, and a claim does not change the selected day', () => {
  const diary = (Id: number, Day: number, Status: number) => ({ ...task(Id, Status), Day, Order: 1, Points: 5 });
  const days = (first: number) => ({
    RookieDiaryList: [diary(201, 2, first), diary(202, 2, 0), diary(203, 2, 1), diary(204, 2, 0), diary(101, 1, 0), diary(301, 3, 1)],
    Days: 2,
    TotalPoint: 35,
    ProgressAwards: [chest(1, 20, 1), chest(3, 70, 0), chest(2, 50, 0)],
  });
  answers['task.seven.day.page'] = days(2);
  answers['task.get.seven.day.reward'] = days(1);
  fm.taskCtrl.openSevenDayMissionDlg('sevenDay');
  frames(2);
  const dialog = opened('UI_SevenDayMissionDlg');
  if (!dialog) throw new Error('not open');
  dialog.setUIData({ act: { ActivityId: 'sevenDay' } as ActivityInfo });
  const tabs = () => dialog.list_tab.children.map((tab) => (tab as UI_SevenDayMissionTab).ctrl_selected.selectedIndex);
  const tapTab = (index: number): void => {
    dialog.list_tab.children[index]?.fireClick();
    frames(2);
  };
  expect(tabs()).toEqual([1, 0, 2]);
  tapTab(2);
  expect([told, tabs()]).toEqual([['任务未解锁'], [1, 0, 2]]);
  frames(30);
  expectSeen(
    '35 30% rays chest-brown • 20 chest-blue 70 gold 5 … 第1天 第2天 dot tab-off 第3天 lock dot … active_seven 5 active_day 10 1/3',
    read(dialog),
  );
  tapTab(1);
  expect(dialog.list.map(({ Id }) => Id)).toEqual([203, 202, 204, 201]);
  tap(dialog.list_mission.children[0] as UIMissionItem, 'btn_get');
  tap(dialog.btn_chest_0, 'btn_chest');
  tap(dialog.btn_chest_2, 'btn_chest');
  frames(10);
  expect(opened('UI_StageBoxDetailDlg')?.uiData.reward).toEqual(chest(2, 50, 0).Award);
  expect(sent.slice(1)).toEqual([
    ['task.get.seven.day.reward', { ActivityId: 'sevenDay', Id: 203 }],
    ['task.get.seven.day.box.reward', { ActivityId: 'sevenDay', Id: 1 }],
  ]);
  expect([tabs(), dialog.list[0]?.Id]).toEqual([[0, 1, 2], 201]);
  frames(30);
  expect(dialog.bar.fillAmount).toBeCloseTo(0.3);
  // Task 202 has a button that leads to its screen.
  const way = dialog.list.findIndex(({ Id }) => Id === 202);
  tap(dialog.list_mission.children[way] as UIMissionItem, 'btn_jump');
  expect(opened('UI_SevenDayMissionDlg')).toBeUndefined();
});

test('a random gift costs its full price, and its dialog closes when the gift is gone', () => {
  const offer = (Id: number) => ({
    GiftInfo: {
      Id,
      Group: 1,
      Type: 1,
      Consume: [E_ItemId.Gold, E_ItemId.Diamond].map((ItemId) => ({ ItemId, ItemCount: 5 })),
      Reward: [],
      RefuseReward: [],
      EndTime: 0,
    },
    NextRandGiftTime: 0,
  });
  const own = (...ids: number[]) => fm.itemCtrl.setItems(ids.map((ItemId) => ({ ItemId, ItemCount: 9 })));
  fm.taskCtrl.SC_SCRandomGiftPush(offer(3));
  const dialog = open('UI_TriggerGiftView2', {});
  expect(read(dialog)).toContain('gold 0/5');
  own(E_ItemId.Gold);
  expect(read(dialog)).toContain('gold 9/5');
  tap(dialog, 'btn_buy');
  expect(sent).toEqual([]);
  own(E_ItemId.Gold, E_ItemId.Diamond);
  tap(dialog, 'btn_buy');
  tap(dialog, 'btn_rej');
  tap(dialog, 'btn_video');
  expect(sent).toEqual([
    ['trigger.get.random.gift.reward', { TriggerId: 3 }],
    ['trigger.refuse.random.gift.reward', { TriggerId: 3 }],
    ['video.jump', { VideoType: E_RewardVideoReason.RandomGift, ActivityId: '' }],
  ]);
  fm.taskCtrl.SC_SCRandomGiftPush(offer(0));
  frames(2);
  expect(opened('UI_TriggerGiftView2')).toBeUndefined();
});

test('guild tasks show all their rewards, and the bar grows evenly', () => {
  const { Reward, ...rest } = task(1, 0);
  answers['guild.task.page'] = page(4, [task(1, 2), task(2, 1), { ...rest, Id: 3, Reward: [...Reward, ...Reward, ...Reward] }], 50);
  fm.taskCtrl.openCampMissionDlg();
  frames(30);
  const dialog = opened('UI_CampMissionDlg');
  expect(dialog?.list.map(({ Id }) => Id)).toEqual([2, 3, 1]);
  expect((dialog?.list_mission.children[1] as UICampMissionItem | undefined)?.list_reward.numItems).toBe(3);
  expect(dialog?.bar.fillAmount).toBeCloseTo(0.5);
});
