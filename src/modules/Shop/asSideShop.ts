import type { E_RewardVideoReason } from '../../../content/enums';
import type { NormalShop } from '../../auto/messages';
import type { UI_EndlessTicketBuyDlg } from '../../auto/Shop/UI_EndlessTicketBuyDlg';
import { type Extensible, fm, LayerType, UI, type View } from '../../framework';
import { setPrice } from '../Common/price';
import { ItemUtil } from '../Item/ItemUtil';
import { E_SDKCtrl } from '../shared/SdkCtrl';
import { E_ShopCtrl } from './E_Shop';
import { isSoldOut } from './offerGoods';

/** What the dialogs for tickets and stamina have in common. */
type Dialog = View & Omit<UI_EndlessTicketBuyDlg, 'ctrl_check' | keyof View>;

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

/** Turns a component into a dialog that gives an item for a video and also sells it. */
export function asSideShop<Base extends Extensible<Dialog>>(Base: Base, offer: Offer) {
  return class extends Base {
    override trayName = LayerType.dlg;

    override onCreate(): void {
      const { sdkCtrl, shopCtrl } = fm;
      this.PopUp();
      for (const event of [offer.event, E_ShopCtrl.ShopBuy]) this.onEmitter(shopCtrl, event, this.refresh);
      this.onEmitter(sdkCtrl, E_SDKCtrl.VideoLeftTime, this.refresh);
      this.onEmitter(sdkCtrl, E_SDKCtrl.GetVideoReward, (type: number) => {
        if (type === offer.video) offer.ask();
      });
      const { itemId } = offer;
      this.comp_item.setUIData({ itemId });
      this.comp_item2.setUIData({ itemId });
      offer.ask();
    }

    refresh(): void {
      const free = offer.goods().get(offer.forVideo);
      const sold = offer.goods().get(offer.forSale);
      if (!free || !sold) return;
      const left = fm.sdkCtrl.letTimes.get(offer.video) ?? 0;
      this.btn_video.grayed = !left;
      this.red.visible = left > 0;
      this.btn_buy.grayed = !offer.isNeverGrey && isSoldOut(sold);
      UI.setVar1(this.lbl_cnt, free.LimitCount - free.BuyCount);
      UI.setVar1(this.lbl_power, free.Reward[0]?.ItemCount ?? 0);
      this.lbl_cnt2.visible = sold.LimitCount > 0;
      UI.setVar1(this.lbl_cnt2, sold.LimitCount - sold.BuyCount);
      UI.setVar1(this.lbl_power2, sold.Reward[0]?.ItemCount ?? 0);
      setPrice(this.btn_buy, sold.Consume[0]);
    }

    tap_btn_video(): void {
      fm.sdkCtrl.showAd(offer.video);
    }

    tap_btn_buy(): void {
      const sold = offer.goods().get(offer.forSale);
      if (!sold) return;
      if (isSoldOut(sold)) fm.uiCtrl.showMsgTxt('购买次数不足');
      else ItemUtil.checkItemListEnough(sold.Consume, () => fm.shopCtrl.CS_Shop_Buy(sold.ShopId, 1));
    }
  };
}
