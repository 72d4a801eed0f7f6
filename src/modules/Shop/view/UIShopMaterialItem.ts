import { E_RewardVideoReason } from '../../../../content/enums';
import { E_BuyType } from '../../../../content/vocabulary';
import type { NormalShop } from '../../../auto/messages';
import { UI_ShopMaterialItem } from '../../../auto/Shop/UI_ShopMaterialItem';
import { bindUI, Cfg, fm, show, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';
import { checkGoods, isSoldOut, mostOf, offerGoods } from '../offerGoods';
import { showTerms } from '../showTerms';

/** An entry of the shop. */
@bindUI()
export class UIShopMaterialItem extends UI_ShopMaterialItem {
  declare uiData: { info: NormalShop };

  override dataChanged(): void {
    const { info } = this.uiData;
    const row = Cfg.get('Shop', info.ShopId);
    const { BuyType = E_BuyType.Items, Discount = 0, Name = '' } = row ?? {};
    UI.setVar1(this.lbl_name, Name);
    showItem(this.comp_item, info.Reward[0]);
    showTerms(this, info, BuyType);
    const videos = fm.sdkCtrl.letTimes.get(E_RewardVideoReason.ShopGold) ?? 0;
    this.red.visible = !isSoldOut(info) && (BuyType === E_BuyType.Free || (BuyType === E_BuyType.Video && videos > 0));
    this.ctrl_discount.selectedIndex = Discount ? 1 : 0;
    UI.setVar1(this.lbl_discount, Discount / 1000);
  }

  tap_btn_buy(): void {
    const { info } = this.uiData;
    const [price] = info.Consume;
    if (isSoldOut(info)) {
      fm.uiCtrl.showMsgTxt('购买次数不足');
      return;
    }
    checkGoods(info);
    if (!price) fm.shopCtrl.CS_Shop_Buy(info.ShopId, 1);
    else if (mostOf(info) > 0) offerGoods(info);
    else show('UI_ItemGetWayDlg', { itemId: price.ItemId });
  }

  tap_btn_free(): void {
    if (this.ctrl_buy_type.selectedIndex === E_BuyType.Free) this.tap_btn_buy();
    else if (isSoldOut(this.uiData.info)) fm.uiCtrl.showMsgTxt('视频观看次数不足');
    else fm.sdkCtrl.showAd(E_RewardVideoReason.ShopGold);
  }
}
