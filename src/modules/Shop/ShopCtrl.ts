import type { LevelShop, NormalShop } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { E_StorageKey } from '../shared/E_Common';
import type { E_ShopCtrl } from './E_Shop';

declare module '../../framework' {
  interface Facade {
    shopCtrl: ShopCtrl;
  }
}

/** Goods of the shop, and the settings of the automatic draw. */
@bindCtrl()
export class ShopCtrl extends BaseCtrl<Events<E_ShopCtrl>> {
  static override CLS_NAME = 'shopCtrl';

  /** Goods for gold, by ShopId. */
  coinInfo = new Map<number, NormalShop>();
  /** Level gifts to show, in order. */
  levelList: LevelShop[] = [];

  #auto3Time = 2;
  #autoStop = 2;

  /** How good the best slot must be for a triple draw: 0 rare, 1 epic, 2 legendary. */
  get auto3TimeDrawSetting(): number {
    return this.#auto3Time;
  }

  set auto3TimeDrawSetting(value: number) {
    this.#auto3Time = value;
    fm.sdkCtrl.setStorageNumber(E_StorageKey.Auto3TimeDrawSetting, value);
  }

  /** What the automatic draw stops for: 0 one epic slot, 1 to 3 so many legendary ones. */
  get autoStopDrawSetting(): number {
    return this.#autoStop;
  }

  set autoStopDrawSetting(value: number) {
    this.#autoStop = value;
    fm.sdkCtrl.setStorageNumber(E_StorageKey.AutoStopDrawSetting, value);
  }

  /** Reads the player's settings. */
  threeDrawInit(): void {
    this.#auto3Time = fm.sdkCtrl.getStorageNumber(E_StorageKey.Auto3TimeDrawSetting);
    this.#autoStop = fm.sdkCtrl.getStorageNumber(E_StorageKey.AutoStopDrawSetting);
  }
}
