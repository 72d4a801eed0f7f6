import { UI_ShopGachaRandomExplainDlg } from '../../../auto/Shop/UI_ShopGachaRandomExplainDlg';
import { bindUI, LayerType } from '../../../framework';
import { E_RandomExplainType, oddsOf, showOdds } from '../oddsOf';
import type { UIShopRandomExplainItem } from './UIShopRandomExplainItem';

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
