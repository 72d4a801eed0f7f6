import { UI_ShopMissionGiftDlg } from '../../../auto/Shop/UI_ShopMissionGiftDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { asGiftCard } from '../asGiftCard';

declare module '../../../framework' {
  interface Screens {
    UI_ShopMissionGiftDlg: UIShopMissionGiftDlg;
  }
}

/** Offers a stage gift after a lost battle. */
@bindUI()
export class UIShopMissionGiftDlg extends asGiftCard(UI_ShopMissionGiftDlg) {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    super.onCreate();
  }

  tap_btn_buy(): void {
    const { gift } = this;
    if (!gift) return;
    fm.shopCtrl.CS_Trigger_GetLevelReward(gift.ShopId);
    this.close();
  }
}
