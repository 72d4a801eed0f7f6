import { E_RewardVideoReason } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_DragonTicketBuyDlg } from '../../../auto/Shop/UI_DragonTicketBuyDlg';
import { bindUI, fm } from '../../../framework';
import { asSideShop } from '../asSideShop';
import { E_ShopCtrl } from '../E_Shop';

declare module '../../../framework' {
  interface Screens {
    UI_DragonTicketBuyDlg: UIDragonTicketBuyDlg;
  }
}

/** Sells tickets for the dragon fight. */
@bindUI()
export class UIDragonTicketBuyDlg extends asSideShop(UI_DragonTicketBuyDlg, {
  itemId: E_ItemId.DragonTicket,
  goods: () => fm.shopCtrl.dragonTicketInfo,
  forVideo: 60,
  forSale: 61,
  video: E_RewardVideoReason.DragonTicket,
  ask: () => fm.shopCtrl.CS_Shop_DragonShop(),
  event: E_ShopCtrl.ShopDragonTicket,
}) {}
