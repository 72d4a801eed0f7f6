import { E_SystemRedType } from '../../../content/enums';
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
import { E_TaskCtrl } from './E_Task';

declare module '../../framework' {
  interface Facade {
    taskCtrl: TaskCtrl;
  }
}

enum E_PageType {
  Main = 1,
  Daily,
  Weekly,
  Camp,
}

/** A random gift further away than this is not waited for. In seconds. */
const LONGEST_WAIT = 10 * DATE.TimeConst.S_Day;

/** For a dialog whose page is on its way: it does not follow the player into a battle. */
function here(open: () => void): () => void {
  const scene = currentScene();
  return () => {
    if (currentScene() === scene) open();
  };
}

/** Tasks of every kind, and the gifts that come by themselves. Records are kept as the server sent them. */
@bindCtrl()
export class TaskCtrl extends BaseCtrl<Events<E_TaskCtrl>> {
  static override CLS_NAME = 'taskCtrl';

  /** The main task. An id of 0 or -1 means that there is none. */
  taskInfo: TaskInfo | undefined;
  dailyTaskInfo: SCTaskPage | undefined;
  weeklyTaskInfo: SCTaskPage | undefined;
  campTaskInfo: SCTaskPage | undefined;
  achievementInfo: SCAchievement | undefined;
  sevenDayTaskInfo: SCRookieDiaryPage | undefined;
  triggerGifts: TriggerGiftInfo[] = [];
  randomGift: RandomGiftInfo | undefined;
  /** When the next random gift is due, in server seconds. */
  randomGiftStartTime = 0;

  #stopOnlineGift = (): void => {};
  #stopRandomGift = (): void => {};

  // ---- main task ----

  /** Claims the main task. The answer is the next one. */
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

  // ---- pages, and the dialogs that open on them ----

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

  openMissionDlg(): void {
    this.CS_TaskPage(
      E_PageType.Daily,
      here(() => show('UI_MissionDlg')),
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

  // ---- achievements: their page tells all ----

  @serverPush(Msg_Push_Protocol.AchievementPush)
  SC_Task_AchievementPush(push: SCAchievementPush): void {
    log('成就推送', push);
  }

  @serverPush(Msg_Push_Protocol.Achievement2Push)
  SC_Task_AchievementPush2(push: SCAchievement2Push): void {
    log('成就推送', push);
  }

  // ---- gifts that come by themselves ----

  /** Asks for the online gift at that server time in seconds; a time that has passed ends the chain. */
  checkNextOnlineGift(time: number): void {
    this.#stopOnlineGift();
    const wait = time - DATE.sec;
    if (wait <= 0) return;
    log('在线礼包倒计时, ', wait, '秒');
    this.#stopOnlineGift = afterMillis(wait * 1000, () => this.CS_Trigger_GetOnlineTime());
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

  @serverPush(Msg_Push_Protocol.RandomGiftPush)
  SC_SCRandomGiftPush({ GiftInfo, NextRandGiftTime }: SCRandomGiftPush): void {
    this.randomGift = GiftInfo;
    this.randomGiftStartTime = NextRandGiftTime;
    this.emit(E_TaskCtrl.RandomGiftRefresh);
    this.checkRandomGift();
  }

  /** Asks for the next random gift when it is due. It comes as a push. */
  checkRandomGift(): void {
    this.#stopRandomGift();
    const wait = this.randomGiftStartTime - DATE.sec;
    if (wait <= 0 || wait > LONGEST_WAIT) return;
    log('随机礼包倒计时, ', wait, '秒');
    this.#stopRandomGift = afterMillis(wait * 1000, () =>
      Server.request(Msg_Protocol.Trigger_RandomGiftReward, null, undefined, undefined, { wait: false }),
    );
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
