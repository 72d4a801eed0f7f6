import { E_RandomExplainType } from '../../../../content/enums';
import { UI_ShopGachaRandomExplainDlg } from '../../../auto/Shop/UI_ShopGachaRandomExplainDlg';
import { bindUI, LayerType } from '../../../framework';
import { showOdds } from '../showOdds';

declare module '../../../framework' {
  interface Screens {
    UI_ShopGachaRandomExplainDlg: UIShopGachaRandomExplainDlg;
  }
}

/** By page. */
const types = [E_RandomExplainType.Gacha, E_RandomExplainType.AdvancedGacha];

/** The chances of the two draws. */
@bindUI()
export class UIShopGachaRandomExplainDlg extends UI_ShopGachaRandomExplainDlg {
  declare uiData: { tab?: number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    this.ctrl_page.selectedIndex = this.uiData.tab ?? 0;
    this.change_ctrl_page();
  }

  change_ctrl_page(): void {
    showOdds(this.list_explain, types[this.ctrl_page.selectedIndex]);
  }
}
