import { UI_ShopRandomExplainDlg } from '../../../auto/Shop/UI_ShopRandomExplainDlg';
import { bindUI, LayerType } from '../../../framework';
import { E_RandomExplainType, oddsOf, showOdds } from '../oddsOf';
import type { UIShopRandomExplainItem } from './UIShopRandomExplainItem';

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
  #rows: ReturnType<typeof oddsOf> = [];

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    this.ctrl_page.selectedIndex = this.uiData.tab ?? 0;
    this.change_ctrl_page();
  }

  change_ctrl_page(): void {
    this.#rows = oddsOf(types[this.ctrl_page.selectedIndex]);
    this.list_explain.numItems = this.#rows.length;
  }

  render_list_explain(index: number, cell: UIShopRandomExplainItem): void {
    showOdds(cell, this.#rows[index]);
  }
}
