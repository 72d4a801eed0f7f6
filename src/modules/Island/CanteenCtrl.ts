import { E_PrivilegeType as E_PrivilegeKind, E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey, E_ItemId } from '../../../content/vocabulary';
import type { FoodInfo, SCCanteen, SCMainScene, SCVitPush } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, DATE, fm } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_PrivilegeType } from '../shared/E_Common';
import { settings } from '../shared/settings';
import { E_CanteenCtrl } from './E_Island';

declare module '../../framework' {
  interface Facade {
    canteenCtrl: CanteenCtrl;
  }
}

/** A value that refills with time. Times are in seconds of the server's clock. */
export interface RestoreInfo {
  cur: number;
  max: number;
  /** Time of the next point. */
  nextTime: number;
  /** Time at which the value is full. */
  fullTime: number;
}

/** The player's stamina, and the canteen on the island that gives more of it. */
@bindCtrl()
export class CanteenCtrl extends BaseCtrl<Events<E_CanteenCtrl>> {
  static override CLS_NAME = 'canteenCtrl';

  /** Stamina at `lastPowerTime`. */
  power = 0;
  maxPower = 0;
  /** In seconds of the server's clock. */
  lastPowerTime = 0;
  foods: FoodInfo[] = [];
  /** Number of foods ready in the canteen, and their stamina. Both come with the canteen and the stamina shop. */
  foodCnt = 0;
  canteenFood = 0;
  /** Last positions of the heroes and pets on the island, by their index. */
  readonly islandHeroPos = new Map<number, { x: number; y: number }>();

  @serverPush(Msg_Push_Protocol.VitPush)
  SC_VitPush(push: SCVitPush): void {
    this.power = push.Power;
    this.maxPower = push.MaxPower;
    this.lastPowerTime = push.LastVitRefreshTime;
    fm.itemCtrl.emit(E_ItemCtrl.ItemChanged, E_ItemId.Energy);
  }

  CS_IslandCanteen(): void {
    Server.request(Msg_Protocol.Island_Canteen, null, (canteen) => this.SC_IslandCanteen(canteen));
  }

  SC_IslandCanteen({ FoodList, FoodCount, CanteenFood }: SCCanteen): void {
    this.foods = FoodList;
    this.foodCnt = FoodCount;
    this.canteenFood = CanteenFood;
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.CanteenFood);
    this.emit(E_CanteenCtrl.FoodList);
  }

  /** Claims the food with this `CreateTime`; 1 claims all. The stamina comes as a push. */
  CS_Island_GetFood(CreateTime: number): void {
    Server.request(Msg_Protocol.Island_GetFood, { CreateTime }, () => this.SC_Island_GetFood());
  }

  SC_Island_GetFood(): void {
    this.CS_IslandCanteen();
  }

  /** The present stamina. A month card can shorten the time between points. */
  getPowerInfo(): RestoreInfo {
    let period = settings(E_GlobalConfigKey.PowerRestoreDuration)[1] ?? 0;
    if (fm.rechargeCtrl.hasPrivilege(E_PrivilegeType.MonthCard1)) {
      const benefits = fm.rechargeCtrl.previlegeInfo.get(E_PrivilegeType.MonthCard1)?.PrivilegeContent;
      const faster = benefits?.findLast(({ PrivilegeType }) => PrivilegeType === E_PrivilegeKind.PhysicalRecoveryChange);
      period = faster?.PrivilegeValue ?? period;
    }
    return this.getRestoreItem(this.power, this.maxPower, period, 1, this.lastPowerTime);
  }

  /** Refills a value that was `cur` at `lastTime`: it grows by `add` every `duration` seconds up to `max`. */
  getRestoreItem(cur: number, max: number, duration: number, add: number, lastTime: number): RestoreInfo {
    // Without a duration the value does not grow.
    if (duration <= 0) return { cur, max, nextTime: lastTime, fullTime: lastTime };
    const addCnt = Math.floor((DATE.sec - lastTime) / duration);
    const needCnt = Math.ceil((max - cur) / add);
    const grown = Math.min(max, cur + add * addCnt);
    if (grown < cur && cur < max) console.warn('计算自增数量时, 数据可能不准确,请检查');
    return {
      cur: Math.max(cur, grown),
      max,
      nextTime: lastTime + (addCnt + 1) * duration,
      fullTime: lastTime + needCnt * duration,
    };
  }

  takeSnapshot({ UserInfo }: SCMainScene): void {
    if (!UserInfo) return;
    this.power = UserInfo.Power;
    this.maxPower = UserInfo.MaxPower;
    this.lastPowerTime = UserInfo.LastVitRefreshTime;
    fm.itemCtrl.emit(E_ItemCtrl.ItemChanged, E_ItemId.Energy);
  }
}
