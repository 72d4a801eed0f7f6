import { E_RandomExplainType as Odds } from '../../../../content/enums';
import { UI_ShopGachaRandomExplainDlg } from '../../../auto/Shop/UI_ShopGachaRandomExplainDlg';
import { bindUI } from '../../../framework';
import { asOdds } from '../showOdds';

declare module '../../../framework' {
  interface Screens {
    UI_ShopGachaRandomExplainDlg: UIShopGachaRandomExplainDlg;
  }
}

/** Odds of the two draws. */
@bindUI()
export class UIShopGachaRandomExplainDlg extends asOdds(UI_ShopGachaRandomExplainDlg, [Odds.Gacha, Odds.AdvancedGacha]) {}
