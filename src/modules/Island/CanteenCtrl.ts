import type { FoodInfo, SCVitPush } from '../../auto/messages';
import { BaseCtrl, bindCtrl, Cfg, DATE, fm } from '../../framework';
import { Msg_Push_Protocol, serverPush } from '../../network';
import { E_ItemCtrl, E_ItemId } from '../Item/E_Item';
import { E_GlobalConfigKey } from '../shared/E_Common';

declare module '../../framework' {
  interface Facade {
    canteenCtrl: CanteenCtrl;
  }
}

/** Something that fills up with time; times are server seconds. */
export interface RestoreInfo {
  cur: number;
  max: number;
  /** When the next point arrives. */
  nextTime: number;
  /** When it is full. */
  fullTime: number;
}

/** The player's stamina, and the kitchen on the island that restores it. */
@bindCtrl()
export class CanteenCtrl extends BaseCtrl {
  static override CLS_NAME = 'canteenCtrl';

  /** Stamina at `lastPowerTime`. */
  power = 0;
  maxPower = 0;
  /** Server time in seconds. */
  lastPowerTime = 0;
  foods: FoodInfo[] = [];

  @serverPush(Msg_Push_Protocol.VitPush)
  SC_VitPush(push: SCVitPush): void {
    this.power = push.Power;
    this.maxPower = push.MaxPower;
    this.lastPowerTime = push.LastVitRefreshTime;
    fm.itemCtrl.emit(E_ItemCtrl.ItemChanged, E_ItemId.Energy);
  }

  /** The present stamina. */
  getPowerInfo(): RestoreInfo {
    const period = Cfg.get('GlobalConfig', E_GlobalConfigKey.PowerRestoreDuration, true)?.IntArrayValue[1] ?? 0;
    return this.getRestoreItem(this.power, this.maxPower, period, 1, this.lastPowerTime);
  }

  /** A value that had `cur` at `lastTime` and grows by `add` every `duration` seconds up to `max`. */
  getRestoreItem(cur: number, max: number, duration: number, add: number, lastTime: number): RestoreInfo {
    // Without a period nothing grows.
    if (duration <= 0) return { cur, max, nextTime: lastTime, fullTime: lastTime };
    const addCnt = Math.floor((DATE.sec - lastTime) / duration);
    const needCnt = Math.ceil((max - cur) / add);
    return {
      cur: cur < max ? Math.max(cur, Math.min(max, cur + add * addCnt)) : cur,
      max,
      nextTime: lastTime + (addCnt + 1) * duration,
      fullTime: lastTime + needCnt * duration,
    };
  }
}
