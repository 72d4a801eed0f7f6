import { E_RewardVideoReason } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_EndlessTicketBuyDlg } from '../../../auto/Shop/UI_EndlessTicketBuyDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_ShopCtrl } from '../E_Shop';
import { SideShop } from '../SideShop';

declare module '../../../framework' {
  interface Screens {
    UI_EndlessTicketBuyDlg: UIEndlessTicketBuyDlg;
  }
}

/** Sells tickets for the endless battle. */
@bindUI()
export class UIEndlessTicketBuyDlg extends UI_EndlessTicketBuyDlg {
  override trayName = LayerType.dlg;
  #shop!: SideShop;

  override onCreate(): void {
    this.PopUp();
    this.#shop = new SideShop(this, {
      itemId: E_ItemId.EndlessTicket,
      goods: () => fm.shopCtrl.endlessTicketInfo,
      forVideo: 40,
      forSale: 41,
      video: E_RewardVideoReason.EndlessTicket,
      ask: () => fm.shopCtrl.CS_Shop_EndlessShop(),
      event: E_ShopCtrl.ShopEndlessTicket,
    });
  }

  tap_btn_video(): void {
    this.#shop.watch();
  }

  tap_btn_buy(): void {
    this.#shop.buy();
  }
}
