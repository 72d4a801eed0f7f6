import { E_JumpType, E_RewardVideoReason } from '../../../../content/enums';
import { E_GlobalConfigKey, E_ItemId, E_OpenId } from '../../../../content/vocabulary';
import { UI_PowerBuyDlg } from '../../../auto/Shop/UI_PowerBuyDlg';
import { bindUI, fm, show, UI } from '../../../framework';
import { E_CanteenCtrl } from '../../Island/E_Island';
import { setting } from '../../shared/settings';
import { asSideShop } from '../asSideShop';
import { E_ShopCtrl } from '../E_Shop';

declare module '../../../framework' {
  interface Screens {
    UI_PowerBuyDlg: UIPowerBuyDlg;
  }
}

/** Stamina for a video, for diamonds, or from the canteen. */
@bindUI(E_JumpType.StaminaGet)
export class UIPowerBuyDlg extends asSideShop(UI_PowerBuyDlg, {
  itemId: E_ItemId.Energy,
  goods: () => fm.shopCtrl.powerInfo,
  forVideo: 30,
  forSale: 31,
  video: E_RewardVideoReason.FreeEnergy,
  ask: () => fm.shopCtrl.CS_Shop_power(),
  event: E_ShopCtrl.ShopPower,
  isNeverGrey: true,
}) {
  override onCreate(): void {
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopPower, this.showCanteen);
    this.onEmitter(fm.canteenCtrl, E_CanteenCtrl.FoodList, this.showCanteen);
    super.onCreate();
    this.showCanteen();
  }

  showCanteen(): void {
    const most = setting(E_GlobalConfigKey.CanteenFoodMax);
    UI.setVars(this.lbl_limit2, { v: fm.canteenCtrl.foodCnt, v1: most });
    this.ctrl_open.selectedIndex = fm.SystemCtrl.isFunctionUnlock(E_OpenId.Canteen) ? 1 : 0;
  }

  tap_btn_jump2(): void {
    show('UI_FoodView');
  }
}
