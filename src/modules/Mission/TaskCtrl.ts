import { E_SystemRedType } from '../../../content/enums';
import { MILLIS } from '../../../content/units';
import type {
  RandomGiftInfo,
  SCAchievement,
  SCAchievement2Push,
  SCAchievementPush,
  SCMainScene,
  SCRandomGiftPush,
  SCRookieDiaryPage,
  SCTask2Push,
  SCTaskPage,
  SCTaskPush,
  SCTriggerPush,
  TaskInfo,
  TriggerGiftInfo,
} from '../../auto/messages';
import { afterMillis, currentScene, type Events } from '../../engine';
import { BaseCtrl, bindCtrl, DATE, fm, log, show } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import { E_SystemCtrl } from '../System/E_System';
import { E_PageType, E_TaskCtrl } from './E_Task';

declare module '../../framework' {
  interface Facade {
    taskCtrl: TaskCtrl;
  }
}

/** Random gifts that are due later than this many seconds from now are not waited for. */
const LONGEST_WAIT = 10 * DATE.TimeConst.S_Day;

/** Makes a callback that does nothing after a change of scene, so that a dialog does not open in a battle. */
function here(open: () => void): () => void {
  const scene = currentScene();
  return () => {
    if (currentScene() === scene) open();
  };
}

/** Tasks of every type, and gifts that the server offers at certain times. Records are kept as received. */
@bindCtrl()
export class TaskCtrl extends BaseCtrl<Events<E_TaskCtrl>> {
  static override CLS_NAME = 'taskCtrl';

  /** The main task. With an id of 0 or -1 there is none. */
  taskInfo: TaskInfo | undefined;
  dailyTaskInfo: SCTaskPage | undefined;
  weeklyTaskInfo: SCTaskPage | undefined;
  campTaskInfo: SCTaskPage | undefined;
  achievementInfo: SCAchievement | undefined;
  sevenDayTaskInfo: SCRookieDiaryPage | undefined;
  triggerGifts: TriggerGiftInfo[] = [];
  randomGift: RandomGiftInfo | undefined;
  /** Time of the next random gift, in seconds of the server's clock. */
  randomGiftStartTime = 0;

  #stopOnlineGift = (): void => {};
  #stopRandomGift = (): void => {};

  // ---- main task ----

  /** Claims the main task. The answer is the next main task. */
  CS_Task_MainTaskReward(): void {
    Server.request(Msg_Protocol.Task_MainTaskReward, null, (next) => {
      this.taskInfo = next;
      this.emit(E_TaskCtrl.TaskInfo);
    });
  }

  @serverPush(Msg_Push_Protocol.TaskPush)
  SC_TaskPush({ Stat, Value }: SCTaskPush): void {
    if (!this.taskInfo) return;
    this.taskInfo.Value = Value;
    this.taskInfo.Status = Stat;
    this.emit(E_TaskCtrl.TaskInfo);
  }

  @serverPush(Msg_Push_Protocol.Task2Push)
  SC_TaskPush2(push: SCTask2Push): void {
    this.SC_TaskPush(push);
  }

  // ---- claims. Most answers contain the whole page ----

  CS_TaskReward(Type: number, Id: number): void {
    Server.request(Msg_Protocol.Task_GetReward, { Type, Id }, (page) => this.SC_TaskReward(page));
  }

  SC_TaskReward(page: SCTaskPage): void {
    this.SC_TaskPage(page);
    this.emit(E_TaskCtrl.TaskReward);
  }

  /** Claims a chest of the daily or weekly points. Both are on the page of daily tasks. */
  CS_Task_GetPotReward(Type: number, Id: number): void {
    Server.request(Msg_Protocol.Task_GetPotReward, { Type, Id }, (page) => this.SC_TaskPage(page));
  }

  CS_Guild_GetReward(Id: number): void {
    Server.request(Msg_Protocol.Guild_GetReward, { Id }, (page) => {
      this.campTaskInfo = page;
      this.emit(E_TaskCtrl.TaskInfo);
    });
  }

  CS_Guild_GetPotReward(Id: number): void {
    Server.request(Msg_Protocol.Guild_GetPotReward, { Id }, () => this.CS_Guild_TaskPage());
  }

  CS_Task_GetRookieDiaryReward(ActivityId: string, Id: number): void {
    Server.request(Msg_Protocol.Task_GetSevenDayReward, { ActivityId, Id }, (page) => {
      this.SC_Task_RookieDiaryPage(page);
      this.emit(E_TaskCtrl.RookieDiaryReward);
    });
  }

  CS_Task_GetRookieDiaryBoxReward(ActivityId: string, Id: number): void {
    Server.request(Msg_Protocol.Task_GetSevenDayBoxReward, { ActivityId, Id }, (page) => this.SC_Task_RookieDiaryPage(page));
  }

  CS_Task_AchievementGet(Group: number): void {
    Server.request(Msg_Protocol.Task_AchievementGet, { Group }, () => this.CS_Task_AchievementPage());
  }

  // ---- pages, and dialogs that open when their page is loaded ----

  CS_TaskPage(Type: number, done?: () => void): void {
    Server.request(Msg_Protocol.Task_Page, { Type }, (page) => {
      this.SC_TaskPage(page);
      done?.();
    });
  }

  SC_TaskPage(page: SCTaskPage): void {
    if (page.Type === E_PageType.Main) this.taskInfo = page.TaskInfo[0];
    else if (page.Type === E_PageType.Daily) {
      this.dailyTaskInfo = page;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.DailyTask);
    } else if (page.Type === E_PageType.Weekly) this.weeklyTaskInfo = page;
    else if (page.Type === E_PageType.Camp) this.campTaskInfo = page;
    this.emit(E_TaskCtrl.TaskInfo);
  }

  CS_Guild_TaskPage(done?: () => void): void {
    Server.request(Msg_Protocol.Guild_TaskPage, null, (page) => {
      this.campTaskInfo = page;
      this.emit(E_TaskCtrl.TaskInfo);
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.GuildTask);
      done?.();
    });
  }

  CS_Task_RookieDiaryPage(ActivityId: string, done?: () => void): void {
    Server.request(Msg_Protocol.Task_SevenDayPage, { ActivityId }, (page) => {
      this.SC_Task_RookieDiaryPage(page);
      done?.();
    });
  }

  SC_Task_RookieDiaryPage(page: SCRookieDiaryPage): void {
    this.sevenDayTaskInfo = page;
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.SevenDay);
    this.emit(E_TaskCtrl.SevenDayTaskInfo);
  }

  openMissionDlg(done: () => void = () => {}): void {
    this.CS_TaskPage(
      E_PageType.Daily,
      here(() => show('UI_MissionDlg', done)),
    );
  }

  openCampMissionDlg(): void {
    this.CS_Guild_TaskPage(here(() => show('UI_CampMissionDlg')));
  }

  openSevenDayMissionDlg(actId: string): void {
    this.CS_Task_RookieDiaryPage(
      actId,
      here(() => show('UI_SevenDayMissionDlg', { act: fm.actCtrl.getActById(actId) })),
    );
  }

  // ---- achievements: each answer contains the whole page ----

  CS_Task_AchievementPage(): void {
    Server.request(Msg_Protocol.Task_AchievementPage, null, (page) => {
      this.achievementInfo = page;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.Achievement);
      this.emit(E_TaskCtrl.AchievementPage);
    });
  }

  @serverPush(Msg_Push_Protocol.AchievementPush)
  SC_Task_AchievementPush(push: SCAchievementPush): void {
    log('成就推送', push);
  }

  @serverPush(Msg_Push_Protocol.Achievement2Push)
  SC_Task_AchievementPush2(push: SCAchievement2Push): void {
    log('成就推送', push);
  }

  // ---- timed gifts ----

  /** Requests the online gift at this time, in seconds of the server's clock. A past time stops the requests. */
  checkNextOnlineGift(time: number): void {
    this.#stopOnlineGift();
    const wait = time - DATE.sec;
    if (wait <= 0) return;
    log('在线礼包倒计时, ', wait, '秒');
    this.#stopOnlineGift = afterMillis(wait * MILLIS, () => this.CS_Trigger_GetOnlineTime());
  }

  CS_Trigger_GetOnlineTime(): void {
    Server.request(Msg_Protocol.Trigger_GetOnlineTime, null, ({ NextOnlineGift }) => this.checkNextOnlineGift(NextOnlineGift), undefined, {
      wait: false,
    });
  }

  @serverPush(Msg_Push_Protocol.TriggerPush)
  SC_TriggerPush({ GiftList }: SCTriggerPush): void {
    this.triggerGifts = GiftList;
    this.emit(E_TaskCtrl.TriggerGifts);
  }

  CS_Trigger_GetTimeReward(gift: TriggerGiftInfo): void {
    Server.request(Msg_Protocol.Trigger_GetTimeReward, { TriggerId: gift.Id }, () => this.#endTimeReward(gift));
  }

  CS_Trigger_RefuseTimeReward(gift: TriggerGiftInfo): void {
    Server.request(Msg_Protocol.Trigger_RefuseTimeReward, { TriggerId: gift.Id }, () => this.#endTimeReward(gift));
  }

  /** Removes the gift by moving the last gift to its place. */
  #endTimeReward(gift: TriggerGiftInfo): void {
    const { triggerGifts } = this;
    const index = triggerGifts.indexOf(gift);
    const last = index < 0 ? undefined : triggerGifts.pop();
    if (last && last !== gift) triggerGifts[index] = last;
    this.emit(E_TaskCtrl.GetTriggerRewards);
  }

  /** Buys the random gift, or claims a free one. */
  CS_Trigger_GetRandomGiftReward(TriggerId: number): void {
    Server.request(Msg_Protocol.Trigger_GetRandomGiftReward, { TriggerId }, () => this.emit(E_TaskCtrl.GetRandomGiftReward));
  }

  CS_Trigger_RefuseRandomGiftReward(TriggerId: number): void {
    Server.request(Msg_Protocol.Trigger_RefuseRandomGiftReward, { TriggerId }, () => this.emit(E_TaskCtrl.GetRandomGiftReward));
  }

  @serverPush(Msg_Push_Protocol.RandomGiftPush)
  SC_SCRandomGiftPush({ GiftInfo, NextRandGiftTime }: SCRandomGiftPush): void {
    this.randomGift = GiftInfo;
    this.randomGiftStartTime = NextRandGiftTime;
    this.emit(E_TaskCtrl.RandomGiftRefresh);
    this.checkRandomGift();
  }

  /** Requests the next random gift when it is due. The gift arrives as a push. */
  checkRandomGift(): void {
    this.#stopRandomGift();
    const wait = this.randomGiftStartTime - DATE.sec;
    if (wait <= 0 || wait > LONGEST_WAIT) return;
    log('随机礼包倒计时, ', wait, '秒');
    // Both clocks count whole seconds, so the server's may be a second behind.
    this.#stopRandomGift = afterMillis((wait + 1) * MILLIS, () =>
      Server.request(Msg_Protocol.Trigger_RandomGiftReward, null, undefined, undefined, { wait: false }),
    );
  }

  override init(): void {
    // The time is requested again when the device's clock was changed.
    this.onEmitter(fm.SystemCtrl, E_SystemCtrl.GetTime, () => this.checkRandomGift());
  }

  override onDispose(): void {
    this.#stopOnlineGift();
    this.#stopRandomGift();
  }

  takeSnapshot({ NextOnlineGift, TaskInfo }: SCMainScene): void {
    this.checkNextOnlineGift(NextOnlineGift);
    this.taskInfo = TaskInfo;
    this.emit(E_TaskCtrl.TaskInfo);
  }
}
