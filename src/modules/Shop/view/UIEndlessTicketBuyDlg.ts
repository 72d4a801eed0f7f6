import { E_RewardVideoReason } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_EndlessTicketBuyDlg } from '../../../auto/Shop/UI_EndlessTicketBuyDlg';
import { bindUI, fm } from '../../../framework';
import { asSideShop } from '../asSideShop';
import { E_ShopCtrl } from '../E_Shop';

declare module '../../../framework' {
  interface Screens {
    UI_EndlessTicketBuyDlg: UIEndlessTicketBuyDlg;
  }
}

/** Sells tickets for the endless battle. */
@bindUI()
export class UIEndlessTicketBuyDlg extends asSideShop(UI_EndlessTicketBuyDlg, {
  itemId: E_ItemId.EndlessTicket,
  goods: () => fm.shopCtrl.endlessTicketInfo,
  forVideo: 40,
  forSale: 41,
  video: E_RewardVideoReason.EndlessTicket,
  ask: () => fm.shopCtrl.CS_Shop_EndlessShop(),
  event: E_ShopCtrl.ShopEndlessTicket,
}) {}
