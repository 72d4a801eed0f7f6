import { E_PackBuyType } from '../../../../content/vocabulary';
import type { Gift } from '../../../auto/messages';
import { UI_ActTehuiItem } from '../../../auto/Recharge/UI_ActTehuiItem';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { setPrice } from '../../Common/price';
import { isSoldOut } from '../../Shop/offerGoods';
import { PACK_VIDEOS } from '../offers';

/** Pages of `ctrl_type` by `BuyType`: free, for items, for a video, for money. */
const PAGES = [0, 1, 2, 0, 3];

/** A daily, weekly or monthly pack. */
@bindUI()
export class UIActTehuiItem extends UI_ActTehuiItem {
  declare uiData: { info: Gift; actId: string; getReward: () => void };

  override dataChanged(): void {
    const { Id, Reward, Consume, BuyCount, LimitCount } = this.uiData.info;
    const row = Cfg.get('PreferentialGift', Id);
    if (!row) return;
    this.list_item.setUIData({ itemBases: Reward, align_left: true, scroll: false });
    const single = Reward.length === 1 && row.BuyType !== E_PackBuyType.Money;
    UI.setVar1(this.lbl_name, (single && Cfg.get('Item', Reward[0]?.ItemId ?? 0)?.Name) || row.Name);
    UI.setVars(this.lbl_limit, { v: BuyCount, v1: LimitCount });
    this.ctrl_type.selectedIndex = PAGES[row.BuyType] ?? 0;
    setPrice(this.btn_buy, Consume[0]);
    if (row.BuyType === E_PackBuyType.Money) this.btn_pay.title = fm.rechargeCtrl.priceOf(row.PayId);
    this.ctrl_limit.selectedIndex = LimitCount > 0 ? 1 : 0;
    this.ctrl_sellout.selectedIndex = isSoldOut(this.uiData.info) ? 1 : 0;
    this.ctrl_discount.selectedIndex = row.Desc ? 1 : 0;
    this.lbl_discount.text = row.Desc;
  }

  tap_btn_free(): void {
    this.uiData.getReward();
  }

  tap_btn_buy(): void {
    this.uiData.getReward();
  }

  tap_btn_video(): void {
    const reason = PACK_VIDEOS[(Cfg.get('PreferentialGift', this.uiData.info.Id)?.Type ?? 0) - 1];
    if (reason) fm.sdkCtrl.showAd(reason, this.uiData.actId);
  }

  tap_btn_pay(): void {
    const payId = Cfg.get('PreferentialGift', this.uiData.info.Id)?.PayId;
    if (payId) fm.sdkCtrl.pay(payId, this.uiData.actId);
  }
}
