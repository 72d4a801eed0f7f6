import { E_RewardVideoReason } from '../../../../content/enums';
import { E_BuyType } from '../../../../content/vocabulary';
import { UI_ActFlipShopItem } from '../../../auto/ActFlip/UI_ActFlipShopItem';
import type { FlipCardGift } from '../../../auto/messages';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { isSoldOut, sell } from '../../Shop/offerGoods';

/** A gift in the shop of the flip-card event. */
@bindUI()
export class UIActFlipShopItem extends UI_ActFlipShopItem {
  declare uiData: { info: FlipCardGift; actId: string };

  override dataChanged(): void {
    const { ShopId, Reward, Consume, BuyCount, LimitCount, PayId } = this.uiData.info;
    const type = Cfg.get('FlipCardGift', ShopId)?.BuyType ?? E_BuyType.Items;
    const [price] = Consume;
    this.list_item.setUIData({ itemBases: Reward, align_left: true, vert_align: 'middle', scroll: false });
    this.ctrl_buy_type.selectedIndex = type;
    if (type === E_BuyType.Items && price) {
      this.cost_item.setUIData({ itemId: price.ItemId, noInfo: true });
      UI.setVar1(this.lbl_price, price.ItemCount);
    }
    if (type === E_BuyType.Money) UI.setVar1(this.lbl_rmb, fm.rechargeCtrl.getCfg(PayId)?.PriceLang ?? '');
    this.ctrl_limit.selectedIndex = LimitCount > 0 ? 1 : 0;
    UI.setVars(this.lbl_limit, { v: BuyCount, v1: LimitCount });
    this.ctrl_sell.selectedIndex = this.#isSoldOut ? 1 : 0;
    this.red.visible = type === E_BuyType.Free && !this.#isSoldOut;
  }

  get #isSoldOut(): boolean {
    return isSoldOut(this.uiData.info);
  }

  tap_btn_buy(): void {
    const { info } = this.uiData;
    sell(info, (count) => this.buy(info.ShopId, count));
  }

  tap_btn_free(): void {
    const type = this.ctrl_buy_type.selectedIndex;
    if (type === E_BuyType.Free) this.tap_btn_buy();
    else if (type === E_BuyType.Money) fm.sdkCtrl.pay(this.uiData.info.PayId);
    else if (type === E_BuyType.Video && this.#isSoldOut) fm.uiCtrl.showMsgTxt('视频观看次数不足');
    else if (type === E_BuyType.Video) fm.sdkCtrl.showAd(E_RewardVideoReason.FlipCardReward);
  }

  buy(shopId: number, count: number): void {
    fm.actFlipCtrl.CS_FlipCard_Buy(this.uiData.actId, shopId, count);
  }
}
