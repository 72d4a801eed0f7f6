import { E_JumpType } from '../../../../content/enums';
import type { DiamondShop } from '../../../auto/messages';
import { UI_GemShopDlg } from '../../../auto/Shop/UI_GemShopDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { E_ShopCtrl } from '../E_Shop';
import type { UIShopGemItem } from './UIShopGemItem';

declare module '../../../framework' {
  interface Screens {
    UI_GemShopDlg: UIGemShopDlg;
  }
}

/** Sells packs of diamonds. Opens wherever the player lacks diamonds. */
@bindUI(E_JumpType.ShopGem)
export class UIGemShopDlg extends UI_GemShopDlg {
  override trayName = LayerType.dlg;
  #packs: DiamondShop[] = [];

  override onCreate(): void {
    const { rechargeCtrl, shopCtrl } = fm;
    if (!rechargeCtrl.payOpen) {
      this.close();
      return;
    }
    this.PopUp();
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.RechargeSuccess, () => shopCtrl.CS_Shop_Diamond());
    this.onEmitter(shopCtrl, E_ShopCtrl.ShopGem, this.refresh);
    shopCtrl.CS_Shop_Diamond();
  }

  refresh(): void {
    this.#packs = [...fm.shopCtrl.diamondInfo.values()];
    this.list_diamond.numItems = this.#packs.length;
  }

  render_list_diamond(index: number, cell: UIShopGemItem): void {
    cell.setUIData({ info: this.#packs[index], type: index });
  }
}
