import { UI_RandomExplainDlg } from '../../../auto/Shop/UI_RandomExplainDlg';
import { bindUI, Cfg, LayerType, UI } from '../../../framework';
import { type E_RandomExplainType, oddsOf, showOdds } from '../oddsOf';
import type { UIShopRandomExplainItem } from './UIShopRandomExplainItem';

declare module '../../../framework' {
  interface Screens {
    UI_RandomExplainDlg: UIRandomExplainDlg;
  }
}

/** The chances of any box or draw, and a text about it. */
@bindUI()
export class UIRandomExplainDlg extends UI_RandomExplainDlg {
  declare uiData: { RandonType: E_RandomExplainType; helpId?: number };
  override trayName = LayerType.dlg;
  #rows: ReturnType<typeof oddsOf> = [];

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { RandonType, helpId = 0 } = this.uiData;
    this.#rows = oddsOf(RandonType);
    this.list_explain.numItems = this.#rows.length;
    this.ctrl_txt.selectedIndex = helpId > 0 ? 1 : 0;
    if (helpId) UI.setVar1(this.lbl_desc, Cfg.get('HelpGuide', helpId)?.Desc ?? '');
  }

  render_list_explain(index: number, cell: UIShopRandomExplainItem): void {
    showOdds(cell, this.#rows[index]);
  }
}
