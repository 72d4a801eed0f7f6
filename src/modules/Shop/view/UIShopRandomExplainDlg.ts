import { E_RandomExplainType } from '../../../../content/enums';
import { UI_ShopRandomExplainDlg } from '../../../auto/Shop/UI_ShopRandomExplainDlg';
import { bindUI, LayerType } from '../../../framework';
import { showOdds } from '../showOdds';

declare module '../../../framework' {
  interface Screens {
    UI_ShopRandomExplainDlg: UIShopRandomExplainDlg;
  }
}

/** By page. */
const types = [E_RandomExplainType.NormalBox, E_RandomExplainType.AdvancedBox, E_RandomExplainType.AdvancedGacha];

/** The chances of the boxes. */
@bindUI()
export class UIShopRandomExplainDlg extends UI_ShopRandomExplainDlg {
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
