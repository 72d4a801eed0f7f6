import { UI_ShopMissionGiftDlg } from '../../../auto/Shop/UI_ShopMissionGiftDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { GiftCard } from '../GiftCard';

declare module '../../../framework' {
  interface Screens {
    UI_ShopMissionGiftDlg: UIShopMissionGiftDlg;
  }
}

/** Offers a stage gift after a lost battle. */
@bindUI()
export class UIShopMissionGiftDlg extends UI_ShopMissionGiftDlg {
  override trayName = LayerType.dlg;
  #card!: GiftCard;

  override onCreate(): void {
    this.PopUp();
    this.#card = new GiftCard(this);
  }

  tap_btn_buy(): void {
    const { gift } = this.#card;
    if (!gift) return;
    fm.shopCtrl.CS_Trigger_GetLevelReward(gift.ShopId);
    this.close();
  }
}
