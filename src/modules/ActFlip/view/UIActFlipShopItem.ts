import { E_RewardVideoReason } from '../../../../content/enums';
import { UI_ActFlipShopItem } from '../../../auto/ActFlip/UI_ActFlipShopItem';
import type { FlipCardGift } from '../../../auto/messages';
import { bindUI, Cfg, fm, show, UI } from '../../../framework';
import { paintPrice } from '../../Common/price';
import { ItemUtil } from '../../Item/ItemUtil';
import { isSoldOut } from '../../Shop/offerGoods';

/** `BuyType` of a gift, and the pages for them. */
const FOR_VIDEO = 1;
const FOR_ITEMS = 2;
const FREE = 3;
const FOR_MONEY = 4;

/** A gift of the event. */
@bindUI()
export class UIActFlipShopItem extends UI_ActFlipShopItem {
  declare uiData: { info: FlipCardGift; actId: string };

  override dataChanged(): void {
    const { ShopId, Reward, Consume, BuyCount, LimitCount, PayId } = this.uiData.info;
    const type = Cfg.get('FlipCardGift', ShopId)?.BuyType ?? FOR_ITEMS;
    const [price] = Consume;
    this.list_item.setUIData({ itemBases: Reward, align_left: true, vert_align: 'middle', scroll: false });
    this.ctrl_buy_type.selectedIndex = type;
    if (type === FOR_ITEMS && price) {
      this.cost_item.setUIData({ itemId: price.ItemId, noInfo: true });
      UI.setVar1(this.lbl_price, price.ItemCount);
      paintPrice(this.lbl_price, { itemId: price.ItemId, need: price.ItemCount });
    }
    if (type === FOR_MONEY) UI.setVar1(this.lbl_rmb, fm.rechargeCtrl.getCfg(PayId)?.PriceLang ?? '');
    this.ctrl_limit.selectedIndex = LimitCount > 0 ? 1 : 0;
    UI.setVars(this.lbl_limit, { v: BuyCount, v1: LimitCount });
    this.ctrl_sell.selectedIndex = this.#isSoldOut ? 1 : 0;
    this.red.visible = type === FREE && !this.#isSoldOut;
  }

  get #isSoldOut(): boolean {
    return isSoldOut(this.uiData.info);
  }

  tap_btn_buy(): void {
    const { info } = this.uiData;
    const [cost] = info.Consume;
    const [reward] = info.Reward;
    if (this.#isSoldOut) fm.uiCtrl.showMsgTxt('购买次数不足');
    else if (!cost || !reward) this.buy(info.ShopId, 1);
    else {
      const okCb = (count: number) => ItemUtil.checkItemListEnough(info.Consume, () => this.buy(info.ShopId, count), count);
      show('UI_ShopBuyConfirmDlg2', { cost, reward, max: info.LimitCount - info.BuyCount, okCb });
    }
  }

  tap_btn_free(): void {
    const type = this.ctrl_buy_type.selectedIndex;
    if (type === FREE) this.tap_btn_buy();
    else if (type === FOR_MONEY) fm.sdkCtrl.pay(this.uiData.info.PayId);
    else if (type === FOR_VIDEO && this.#isSoldOut) fm.uiCtrl.showMsgTxt('视频观看次数不足');
    else if (type === FOR_VIDEO) fm.sdkCtrl.showAd(E_RewardVideoReason.FlipCardReward);
  }

  buy(shopId: number, count: number): void {
    fm.actFlipCtrl.CS_FlipCard_Buy(this.uiData.actId, shopId, count);
  }
}
