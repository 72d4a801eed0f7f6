import type { LevelShop } from '../../auto/messages';
import type { UI_ShopMissionGiftComp } from '../../auto/Shop/UI_ShopMissionGiftComp';
import { Cfg, type Extensible, fm, UI } from '../../framework';
import { setPrice } from '../Common/price';
import { E_ShopCtrl } from './E_Shop';
import { isSoldOut } from './offerGoods';

/** Pages of `ctrl_state`. */
enum State {
  Locked,
  ForSale,
  SoldOut,
}

/** Makes a component show one of the stage gifts. Two buttons turn to the others. */
export function asGiftCard<Base extends Extensible<UI_ShopMissionGiftComp>>(Base: Base) {
  return class extends Base {
    #index = 0;

    override onCreate(): void {
      this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopPage, this.refresh);
      this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopLevel, () => fm.shopCtrl.CS_Shop_Page());
      this.refresh();
    }

    get gift(): LevelShop | undefined {
      return fm.shopCtrl.levelList[this.#index];
    }

    tap_btn_left(): void {
      this.#turn(-1);
    }

    tap_btn_right(): void {
      this.#turn(1);
    }

    /** Turns to the next or previous gift, if there is one. */
    #turn(by: 1 | -1): void {
      if (!fm.shopCtrl.levelList[this.#index + by]) return;
      this.#index += by;
      this.refresh();
    }

    refresh(): void {
      if (!this.gift) this.#index = 0;
      const { gift } = this;
      if (!gift) return;
      this.ctrl_left.selectedIndex = this.#index > 0 ? 1 : 0;
      this.ctrl_right.selectedIndex = this.#index < fm.shopCtrl.levelList.length - 1 ? 1 : 0;
      this.list_item.setUIData({ itemBases: gift.Reward, scroll: false });
      const stage = Cfg.get('LevelsGift', gift.ShopId)?.Value ?? '';
      UI.setVar1(this.lbl_lv, stage);
      UI.setVar1(this.lbl_lv2, stage);
      setPrice(this.btn_buy, gift.Consume[0]);
      if (isSoldOut(gift)) this.ctrl_state.selectedIndex = State.SoldOut;
      else this.ctrl_state.selectedIndex = gift.UnlockStat === 1 ? State.ForSale : State.Locked;
    }
  };
}
