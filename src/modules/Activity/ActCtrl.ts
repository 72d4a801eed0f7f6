import { E_ActGroup, E_OpenId } from '../../../content/vocabulary';
import type {
  ActivityInfo,
  RouletteTimeConf,
  SCActivityPush,
  SCFreeDraw,
  SCFreeReward,
  SCMainScene,
  SCWeekSignPage,
} from '../../auto/messages';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { Msg_Push_Protocol, serverPush } from '../../network';
import { type ActEvents, E_ActCtrl } from './E_Act';

declare module '../../framework' {
  interface Facade {
    actCtrl: ActCtrl;
  }
}

/** What the server offers this player for a time, and the last pages of the small activities. */
@bindCtrl()
export class ActCtrl extends BaseCtrl<ActEvents> {
  static override CLS_NAME = 'actCtrl';

  actList: ActivityInfo[] = [];
  actMap = new Map<string, ActivityInfo>();
  actGroup = new Map<number, ActivityInfo[]>();
  wheelTasks: RouletteTimeConf[] | undefined;
  thousandDrawInfo: SCFreeDraw | undefined;
  freeReward: SCFreeReward | undefined;
  sevenDayInfo: SCWeekSignPage | undefined;

  resetActList(list: readonly ActivityInfo[]): void {
    this.actList = [];
    this.actMap = new Map();
    this.actGroup = new Map();
    this.updateActList(list);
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

  /** The group's own list, which grows with it. */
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
}
