import type { DiamondShop } from '../../../auto/messages';
import { UI_ShopGemItem } from '../../../auto/Shop/UI_ShopGemItem';
import { bindUI, fm, UI } from '../../../framework';

/** A pack of diamonds for money. */
@bindUI()
export class UIShopGemItem extends UI_ShopGemItem {
  declare uiData: { info: DiamondShop; type: number };

  override dataChanged(): void {
    const { info, type } = this.uiData;
    UI.setVar1(this.lbl_price, fm.payCtrl.getPayCfg(info.PayId)?.PriceLang ?? '');
    UI.setVar1(this.lbl_first, info.RewardFirst[0]?.ItemCount ?? '');
    UI.setVar1(this.lbl_cnt, info.Reward[0]?.ItemCount ?? '');
    this.ctrl_first.selectedIndex = info.IsFirst === 1 ? 1 : 0;
    // The largest packs share the last picture.
    this.ctrl_type.selectedIndex = Math.min(type, this.ctrl_type.pageCount - 1);
  }

  tap_btn_buy(): void {
    fm.sdkCtrl.pay(this.uiData.info.PayId);
  }
}
