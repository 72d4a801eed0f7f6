import type { LevelShop } from '../../auto/messages';
import type { UI_ShopMissionGiftComp } from '../../auto/Shop/UI_ShopMissionGiftComp';
import { Cfg, fm, UI } from '../../framework';
import { setPrice } from '../Common/price';
import { E_ShopCtrl } from './E_Shop';
import { isSoldOut } from './offerGoods';

/** Pages of `ctrl_state`. */
enum State {
  Locked,
  ForSale,
  SoldOut,
}

/** Shows one of the stage gifts. Two buttons turn to the others. */
export class GiftCard {
  #index = 0;

  constructor(private readonly view: UI_ShopMissionGiftComp) {
    view.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopPage, () => this.refresh());
    view.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopLevel, () => fm.shopCtrl.CS_Shop_Page());
    view.btn_left.onClick(() => this.turn(-1), this);
    view.btn_right.onClick(() => this.turn(1), this);
    this.refresh();
  }

  get gift(): LevelShop | undefined {
    return fm.shopCtrl.levelList[this.#index];
  }

  /** Turns to the next or previous gift, if there is one. */
  private turn(by: 1 | -1): void {
    if (!fm.shopCtrl.levelList[this.#index + by]) return;
    this.#index += by;
    this.refresh();
  }

  refresh(): void {
    const { view } = this;
    if (!this.gift) this.#index = 0;
    const { gift } = this;
    if (!gift) return;
    view.ctrl_left.selectedIndex = this.#index > 0 ? 1 : 0;
    view.ctrl_right.selectedIndex = this.#index < fm.shopCtrl.levelList.length - 1 ? 1 : 0;
    view.list_item.setUIData({ itemBases: gift.Reward, scroll: false });
    const stage = Cfg.get('LevelsGift', gift.ShopId)?.Value ?? '';
    UI.setVar1(view.lbl_lv, stage);
    UI.setVar1(view.lbl_lv2, stage);
    setPrice(view.btn_buy, gift.Consume[0]);
    if (isSoldOut(gift)) view.ctrl_state.selectedIndex = State.SoldOut;
    else view.ctrl_state.selectedIndex = gift.UnlockStat === 1 ? State.ForSale : State.Locked;
  }
}
