import { E_RandomExplainType as Odds } from '../../../../content/enums';
import { UI_ShopRandomExplainDlg } from '../../../auto/Shop/UI_ShopRandomExplainDlg';
import { bindUI } from '../../../framework';
import { asOdds } from '../showOdds';

declare module '../../../framework' {
  interface Screens {
    UI_ShopRandomExplainDlg: UIShopRandomExplainDlg;
  }
}

/** Odds of the boxes. */
@bindUI()
export class UIShopRandomExplainDlg extends asOdds(UI_ShopRandomExplainDlg, [Odds.NormalBox, Odds.AdvancedBox, Odds.AdvancedGacha]) {}
