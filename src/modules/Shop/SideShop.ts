import type { E_RewardVideoReason } from '../../../content/enums';
import type { NormalShop } from '../../auto/messages';
import type { UI_EndlessTicketBuyDlg } from '../../auto/Shop/UI_EndlessTicketBuyDlg';
import { fm, UI } from '../../framework';
import { setPrice } from '../Common/price';
import { ItemUtil } from '../Item/ItemUtil';
import { E_SDKCtrl } from '../shared/SdkCtrl';
import { E_ShopCtrl } from './E_Shop';
import { isSoldOut } from './offerGoods';

/** What the dialogs for tickets and stamina have in common. */
type Dialog = Omit<UI_EndlessTicketBuyDlg, 'ctrl_check'>;

interface Offer {
  /** Id of the item that the dialog sells. */
  itemId: number;
  goods: () => ReadonlyMap<number, NormalShop>;
  /** ShopIds of the offer for a video and of the one for a price. */
  forVideo: number;
  forSale: number;
  video: E_RewardVideoReason;
  ask: () => void;
  event: E_ShopCtrl;
  /** True if the button stays coloured when the goods are sold out. A tap tells so. */
  isNeverGrey?: true;
}

/** A dialog that gives an item for a video and also sells it. */
export class SideShop {
  constructor(
    private readonly dialog: Dialog,
    private readonly offer: Offer,
  ) {
    const { sdkCtrl, shopCtrl } = fm;
    const refresh = () => this.refresh();
    dialog.onEmitter(shopCtrl, offer.event, refresh);
    dialog.onEmitter(shopCtrl, E_ShopCtrl.ShopBuy, refresh);
    dialog.onEmitter(sdkCtrl, E_SDKCtrl.VideoLeftTime, refresh);
    dialog.onEmitter(sdkCtrl, E_SDKCtrl.GetVideoReward, (type: number) => {
      if (type === offer.video) offer.ask();
    });
    const { itemId } = offer;
    dialog.comp_item.setUIData({ itemId });
    dialog.comp_item2.setUIData({ itemId });
    offer.ask();
  }

  refresh(): void {
    const { dialog, offer } = this;
    const free = offer.goods().get(offer.forVideo);
    const sold = offer.goods().get(offer.forSale);
    if (!free || !sold) return;
    const left = fm.sdkCtrl.letTimes.get(offer.video) ?? 0;
    dialog.btn_video.grayed = !left;
    dialog.red.visible = left > 0;
    dialog.btn_buy.grayed = !offer.isNeverGrey && isSoldOut(sold);
    UI.setVar1(dialog.lbl_cnt, free.LimitCount - free.BuyCount);
    UI.setVar1(dialog.lbl_power, free.Reward[0]?.ItemCount ?? 0);
    dialog.lbl_cnt2.visible = sold.LimitCount > 0;
    UI.setVar1(dialog.lbl_cnt2, sold.LimitCount - sold.BuyCount);
    UI.setVar1(dialog.lbl_power2, sold.Reward[0]?.ItemCount ?? 0);
    setPrice(dialog.btn_buy, sold.Consume[0]);
  }

  watch(): void {
    fm.sdkCtrl.showAd(this.offer.video);
  }

  buy(): void {
    const sold = this.offer.goods().get(this.offer.forSale);
    if (!sold) return;
    if (isSoldOut(sold)) fm.uiCtrl.showMsgTxt('购买次数不足');
    else ItemUtil.checkItemListEnough(sold.Consume, () => fm.shopCtrl.CS_Shop_Buy(sold.ShopId, 1));
  }
}
