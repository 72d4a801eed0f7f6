import { E_RewardVideoReason } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_DragonTicketBuyDlg } from '../../../auto/Shop/UI_DragonTicketBuyDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_ShopCtrl } from '../E_Shop';
import { SideShop } from '../SideShop';

declare module '../../../framework' {
  interface Screens {
    UI_DragonTicketBuyDlg: UIDragonTicketBuyDlg;
  }
}

/** Sells tickets for the dragon fight. */
@bindUI()
export class UIDragonTicketBuyDlg extends UI_DragonTicketBuyDlg {
  override trayName = LayerType.dlg;
  #shop!: SideShop;

  override onCreate(): void {
    this.PopUp();
    this.#shop = new SideShop(this, {
      itemId: E_ItemId.DragonTicket,
      goods: () => fm.shopCtrl.dragonTicketInfo,
      forVideo: 60,
      forSale: 61,
      video: E_RewardVideoReason.DragonTicket,
      ask: () => fm.shopCtrl.CS_Shop_DragonShop(),
      event: E_ShopCtrl.ShopDragonTicket,
    });
  }

  tap_btn_video(): void {
    this.#shop.watch();
  }

  tap_btn_buy(): void {
    this.#shop.buy();
  }
}
