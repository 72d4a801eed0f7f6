import type { E_RandomExplainType } from '../../../../content/enums';
import { UI_RandomExplainDlg } from '../../../auto/Shop/UI_RandomExplainDlg';
import { bindUI, Cfg, LayerType, UI } from '../../../framework';
import { showOdds } from '../showOdds';

declare module '../../../framework' {
  interface Screens {
    UI_RandomExplainDlg: UIRandomExplainDlg;
  }
}

/** Odds of any box or draw, with an explanation. */
@bindUI()
export class UIRandomExplainDlg extends UI_RandomExplainDlg {
  declare uiData: { RandonType: E_RandomExplainType; helpId?: number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { RandonType, helpId = 0 } = this.uiData;
    showOdds(this.list_explain, RandonType);
    this.ctrl_txt.selectedIndex = helpId > 0 ? 1 : 0;
    if (helpId) UI.setVar1(this.lbl_desc, Cfg.get('HelpGuide', helpId)?.Desc ?? '');
  }
}
