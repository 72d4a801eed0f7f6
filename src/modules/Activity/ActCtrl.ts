import { E_SystemRedType } from '../../../content/enums';
import { CHAIN_GROUPS, E_ActGroup, E_OpenId, E_RewardStatus } from '../../../content/vocabulary';
import type {
  ActivityInfo,
  RouletteTimeConf,
  SCActivityPush,
  SCFreeDraw,
  SCFreeReward,
  SCMainScene,
  SCPiggyBankPage,
  SCWeekSignPage,
} from '../../auto/messages';
import { BaseCtrl, bindCtrl, DATE, fm } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import { type ActEvents, E_ActCtrl } from './E_Act';

declare module '../../framework' {
  interface Facade {
    actCtrl: ActCtrl;
  }
}

/** The activities that run for this player, and the latest pages of the small ones. */
@bindCtrl()
export class ActCtrl extends BaseCtrl<ActEvents> {
  static override CLS_NAME = 'actCtrl';

  actList: ActivityInfo[] = [];
  actMap = new Map<string, ActivityInfo>();
  actGroup = new Map<number, ActivityInfo[]>();
  wheelTasks: RouletteTimeConf[] | undefined;
  /** In seconds of the server's clock. */
  OnlineRouletteEndTime: number | undefined;
  thousandDrawInfo: SCFreeDraw | undefined;
  /** Page of the gift chain that was requested last. */
  freeReward: SCFreeReward | undefined;
  /** Pages of all gift chains, by activity id. */
  readonly freeRewards = new Map<string, SCFreeReward>();
  piggyBankInfo: SCPiggyBankPage | undefined;
  sevenDayInfo: SCWeekSignPage | undefined;

  /** An activity that starts again keeps its object, so that open screens see its new end. */
  resetActList(list: readonly ActivityInfo[]): void {
    const known = this.actMap;
    this.actList = [];
    this.actMap = new Map();
    this.actGroup = new Map();
    this.updateActList(list.map((act) => Object.assign(known.get(act.ActivityId) ?? {}, act)));
  }

  updateActList(list: readonly ActivityInfo[]): void {
    this.actList = [...this.actList, ...list];
    for (const act of list) {
      this.actMap.set(act.ActivityId, act);
      const group = this.actGroup.get(act.Group);
      if (group) group.push(act);
      else this.actGroup.set(act.Group, [act]);
    }
    this.emit(E_ActCtrl.ActInfo);
  }

  /** The live list of the group: it grows when activities are added. */
  getActsByGroup(group: number): readonly ActivityInfo[] {
    return this.actGroup.get(group) ?? [];
  }

  getActById(id: string): ActivityInfo | undefined {
    return this.actMap.get(id);
  }

  hasActGroup(group: number): boolean {
    return this.actGroup.has(group);
  }

  /** Whether month cards are offered. */
  monthCardOpenCondition(): boolean {
    return fm.rechargeCtrl.payOpen && this.hasActGroup(E_ActGroup.MonthCard) && fm.SystemCtrl.isFunctionUnlock(E_OpenId.MonthCard);
  }

  @serverPush(Msg_Push_Protocol.ActivityPush)
  SC_ActivityPush(push: SCActivityPush): void {
    this.updateActList(push.ActivityList);
  }

  takeSnapshot({ ActivityList }: SCMainScene): void {
    this.resetActList(ActivityList);
  }

  // ---- lucky wheel ----

  CS_OnlineRoulette_Page(ActivityId: string): void {
    Server.request(Msg_Protocol.OnlineRoulette_Page, { ActivityId }, (page) => {
      this.OnlineRouletteEndTime = page.EndTime;
      this.emit(E_ActCtrl.LuckyWheelPage, page);
    });
  }

  /** Turns the wheel `RoletteTime` times. */
  CS_OnlineRoulette_Open(ActivityId: string, RoletteTime: number): void {
    Server.request(Msg_Protocol.OnlineRoulette_Open, { ActivityId, RoletteTime }, (won) => this.emit(E_ActCtrl.LuckyWheelRotate, won));
  }

  CS_OnlineRoulette_TaskPage(ActivityId: string): void {
    Server.request(Msg_Protocol.OnlineRoulette_TaskPage, { ActivityId }, (page) => {
      this.wheelTasks = page.RewardConf;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.LuckyWheel);
      this.emit(E_ActCtrl.LuckyWheelTask, page);
    });
  }

  /** Claims the task with this number of minutes; -1 claims every claimable task. */
  CS_OnlineRoulette_TaskGet(ActivityId: string, Time: number): void {
    Server.request(Msg_Protocol.OnlineRoulette_TaskGet, { ActivityId, Time }, () => this.CS_OnlineRoulette_TaskPage(ActivityId));
  }

  // ---- rewards for won stages ----

  CS_Activity_FreeDrawPage(ActivityId: string): void {
    Server.request(Msg_Protocol.Activity_FreeDrawPage, { ActivityId }, (page) => {
      this.thousandDrawInfo = page;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.ThousandDraw);
      this.emit(E_ActCtrl.FreeDrawPage, ActivityId, page);
    });
  }

  CS_Activity_FreeDrawGet(FreeId: number, ActivityId: string): void {
    Server.request(Msg_Protocol.Activity_FreeDrawGet, { FreeId, ActivityId }, () => {
      const claimed = this.thousandDrawInfo?.FreeDrawList.find((entry) => entry.FreeId === FreeId);
      if (claimed) claimed.status = E_RewardStatus.Claimed;
      this.emit(E_ActCtrl.FreeDrawGet, ActivityId);
    });
  }

  CS_Activity_FreeDrawGetAll(ActivityId: string): void {
    Server.request(Msg_Protocol.Activity_FreeDrawGetAll, { ActivityId }, () => {
      this.CS_Activity_FreeDrawPage(ActivityId);
      this.emit(E_ActCtrl.FreeDrawGet);
    });
  }

  // ---- chains of gifts ----

  /** `wait`: as for any request. */
  CS_Activity_FreeRewardPage(ActivityId: string, wait?: boolean): void {
    const done = (page: SCFreeReward): void => {
      this.freeReward = page;
      this.freeRewards.set(ActivityId, page);
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.ActivityFreeShop);
      this.emit(E_ActCtrl.FreeRewardPage);
    };
    Server.request(Msg_Protocol.Activity_FreeRewardPage, { ActivityId }, done, undefined, { wait });
  }

  /** Called when the server tells that there is a free gift. Only the pages tell in which chain. */
  findFreeRewards(): void {
    for (const { ActivityId, EndTime } of CHAIN_GROUPS.flatMap((group) => this.getActsByGroup(group))) {
      // After midnight this comes before the new chains.
      if (EndTime > DATE.sec) this.CS_Activity_FreeRewardPage(ActivityId, false);
    }
  }

  CS_Activity_FreeRewardGet(ActivityId: string, UnlockId: number): void {
    Server.request(Msg_Protocol.Activity_FreeRewardGet, { UnlockId, ActivityId }, () => this.emit(E_ActCtrl.FreeRewardGet));
  }

  // ---- piggy bank ----

  CS_MainScene_PiggyBank(): void {
    Server.request(Msg_Protocol.MainScene_PiggyBank, null, (page) => {
      this.piggyBankInfo = page;
      this.emit(E_ActCtrl.PiggyBank);
    });
  }

  // ---- seven-day sign ----

  CS_Activity_WeekSignPage(): void {
    Server.request(Msg_Protocol.Activity_WeekSignPage, null, (page) => {
      this.sevenDayInfo = page;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.WeekSign);
      this.emit(E_ActCtrl.WeekSignPage);
    });
  }

  /** Claims every claimable day. */
  CS_Activity_WeekSignGet(): void {
    Server.request(Msg_Protocol.Activity_WeekSignGet, null, () => this.CS_Activity_WeekSignPage());
  }
}
