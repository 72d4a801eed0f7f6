import type { DiamondShop } from '../../../auto/messages';
import { UI_ShopViewGemComp } from '../../../auto/Shop/UI_ShopViewGemComp';
import { bindUI, fm } from '../../../framework';
import { E_ShopCtrl } from '../E_Shop';
import type { UIShopGemItem } from './UIShopGemItem';

/** Packs of diamonds. */
@bindUI()
export class UIShopViewGemComp extends UI_ShopViewGemComp {
  #goods: DiamondShop[] = [];

  override onCreate(): void {
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopPage, this.refresh);
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopBuy, this.refresh);
    this.refresh();
  }

  refresh(): void {
    this.#goods = [...fm.shopCtrl.diamondInfo.values()];
    this.list_diamond.numItems = this.#goods.length;
  }

  render_list_diamond(index: number, cell: UIShopGemItem): void {
    cell.setUIData({ info: this.#goods[index], type: index });
  }
}
