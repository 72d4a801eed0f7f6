import type { NormalShop } from '../../../auto/messages';
import { UI_LimitBuyItem } from '../../../auto/Recharge/UI_LimitBuyItem';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { setPrice } from '../../Common/price';
import { showItem } from '../../Common/showItem';
import { isSoldOut } from '../../Shop/offerGoods';

/** A limited offer. */
@bindUI()
export class UILimitBuyItem extends UI_LimitBuyItem {
  declare uiData: { info: NormalShop; actId: string };

  override dataChanged(): void {
    const { ShopId, Reward, Consume, BuyCount, LimitCount } = this.uiData.info;
    UI.setVar1(this.lbl_desc, Cfg.get('TimeLimitGift', ShopId)?.Desc ?? '');
    UI.setVars(this.lbl_limit, { v: BuyCount, v1: LimitCount });
    this.lbl_limit.visible = LimitCount > 0;
    showItem(this.comp_item, Reward[0]);
    setPrice(this.btn_buy, Consume[0]);
    this.ctrl_sell_out.selectedIndex = isSoldOut(this.uiData.info) ? 1 : 0;
  }

  tap_btn_buy(): void {
    const { info, actId } = this.uiData;
    fm.rechargeCtrl.CS_Shop_LimitBuy(actId, info.ShopId);
  }
}
