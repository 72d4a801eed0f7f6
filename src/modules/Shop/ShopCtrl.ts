import { E_SystemRedType } from '../../../content/enums';
import type { ItemPush, LevelShop, NormalShop, SCShopBuy } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { E_HeroCtrl } from '../Hero/E_Hero';
import { E_StorageKey } from '../shared/E_Common';
import { E_ShopCtrl } from './E_Shop';

/** The treasure that holds pets. */
const PETS = 5;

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

  /** What the last pet draw brought, until the draw screen has shown it. */
  petTarvenAdds: ItemPush[] | undefined;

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

  CS_Shop_Buy(ShopId: number, Num: number): void {
    Server.request(Msg_Protocol.Shop_Buy, { ShopId, Num }, (answer) => this.SC_Shop_Buy(answer));
  }

  SC_Shop_Buy({ NormalShop }: SCShopBuy): void {
    if (NormalShop && this.coinInfo.has(NormalShop.ShopId)) this.coinInfo.set(NormalShop.ShopId, NormalShop);
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.ShopFreeCoin);
    this.emit(E_ShopCtrl.ShopBuy);
  }

  /** Opens boxes (types 1 and 2), whose contents come as items, or draws pets (5). */
  CS_Shop_TreasureOpen(Type: number, Count: number, UseReplace: number, done?: () => void): void {
    Server.request(Msg_Protocol.Shop_TreasureOpen, { Type, Count, UseReplace }, ({ RewardList }) => {
      if (Type === PETS) {
        this.petTarvenAdds = RewardList;
        fm.heroCtrl.emit(E_HeroCtrl.GachaPetDraw);
      }
      done?.();
    });
  }

  /** Reads the player's settings. */
  threeDrawInit(): void {
    this.#auto3Time = fm.sdkCtrl.getStorageNumber(E_StorageKey.Auto3TimeDrawSetting);
    this.#autoStop = fm.sdkCtrl.getStorageNumber(E_StorageKey.AutoStopDrawSetting);
  }
}
