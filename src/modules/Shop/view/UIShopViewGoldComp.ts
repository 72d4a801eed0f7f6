import type { NormalShop } from '../../../auto/messages';
import { UI_ShopViewGoldComp } from '../../../auto/Shop/UI_ShopViewGoldComp';
import { bindUI, fm } from '../../../framework';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { E_ShopCtrl } from '../E_Shop';
import type { UIShopMaterialItem } from './UIShopMaterialItem';

/** Sells gold: free, for a video, for diamonds. */
@bindUI()
export class UIShopViewGoldComp extends UI_ShopViewGoldComp {
  #goods: NormalShop[] = [];

  override onCreate(): void {
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopPage, this.refresh);
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopBuy, this.refresh);
    this.onEmitter(fm.sdkCtrl, E_SDKCtrl.GetVideoReward, this.refresh);
    this.onEmitter(fm.sdkCtrl, E_SDKCtrl.VideoLeftTime, this.refresh);
    this.refresh();
  }

  refresh(): void {
    this.#goods = [...fm.shopCtrl.coinInfo.values()];
    this.list_coin.numItems = this.#goods.length;
  }

  render_list_coin(index: number, cell: UIShopMaterialItem): void {
    cell.setUIData({ info: this.#goods[index] });
  }
}
