import { E_RewardVideoReason } from '../../../../content/enums';
import { E_BuyType } from '../../../../content/vocabulary';
import { UI_ActFlipShopItem } from '../../../auto/ActFlip/UI_ActFlipShopItem';
import type { FlipCardGift } from '../../../auto/messages';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { isSoldOut, sell } from '../../Shop/offerGoods';
import { showTerms } from '../../Shop/showTerms';

/** A gift in the shop of the flip-card event. */
@bindUI()
export class UIActFlipShopItem extends UI_ActFlipShopItem {
  declare uiData: { info: FlipCardGift; actId: string };

  override dataChanged(): void {
    const { info } = this.uiData;
    const type = Cfg.get('FlipCardGift', info.ShopId)?.BuyType ?? E_BuyType.Items;
    this.list_item.setUIData({ itemBases: info.Reward, align_left: true, vert_align: 'middle', scroll: false });
    showTerms(this, info, type);
    if (type === E_BuyType.Money) UI.setVar1(this.lbl_rmb, fm.rechargeCtrl.priceOf(info.PayId));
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
