import type { ItemBase } from '../../../auto/messages';
import { UI_ShopBuyConfirmDlg } from '../../../auto/Shop/UI_ShopBuyConfirmDlg';
import { bindUI, Cfg, LayerType, UI } from '../../../framework';
import { setPrice } from '../../Common/price';

declare module '../../../framework' {
  interface Screens {
    UI_ShopBuyConfirmDlg: UIShopBuyConfirmDlg;
  }
}

/** Asks for confirmation of a purchase with a fixed amount. */
@bindUI()
export class UIShopBuyConfirmDlg extends UI_ShopBuyConfirmDlg {
  /** `cost` and `reward` are those of one piece. */
  declare uiData: { cost: ItemBase; reward: ItemBase; cnt?: number; okCb?: () => void };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const { cost, reward, cnt } = this.uiData;
    const count = cnt || 1;
    this.comp_item.setUIData({ itemId: reward.ItemId, itemNum: reward.ItemCount * count });
    UI.setVar1(this.lbl_name, Cfg.get('Item', reward.ItemId)?.Name ?? '');
    setPrice(this.btn_buy, cost, count);
  }

  tap_btn_buy(): void {
    this.uiData.okCb?.();
    this.close();
  }
}
