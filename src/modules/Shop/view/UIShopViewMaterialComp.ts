import type { NormalShop } from '../../../auto/messages';
import { UI_ShopViewMaterialComp } from '../../../auto/Shop/UI_ShopViewMaterialComp';
import { bindUI, fm } from '../../../framework';
import { E_ShopCtrl } from '../E_Shop';
import type { UIShopMaterialItem } from './UIShopMaterialItem';

/** Sells materials for diamonds, and gives a daily gift. */
@bindUI()
export class UIShopViewMaterialComp extends UI_ShopViewMaterialComp {
  #goods: NormalShop[] = [];

  override onCreate(): void {
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopPage, this.refresh);
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopBuy, this.refresh);
    this.refresh();
  }

  refresh(): void {
    this.#goods = [...fm.shopCtrl.materialInfo.values()].sort((a, b) => a.Index - b.Index);
    this.list_material.numItems = this.#goods.length;
  }

  render_list_material(index: number, cell: UIShopMaterialItem): void {
    cell.setUIData({ info: this.#goods[index] });
  }
}
