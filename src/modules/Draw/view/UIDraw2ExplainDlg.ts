import type { E_RandomExplainType } from '../../../../content/enums';
import { UI_Draw2ExplainDlg } from '../../../auto/Draw2/UI_Draw2ExplainDlg';
import { bindUI, Cfg, LayerType, type Row, UI } from '../../../framework';
import type { UIDraw2ExplainItem } from './UIDraw2ExplainItem';

declare module '../../../framework' {
  interface Screens {
    UI_Draw2ExplainDlg: UIDraw2ExplainDlg;
  }
}

/** Everything that can be drawn, with its odds, the best first. */
@bindUI()
export class UIDraw2ExplainDlg extends UI_Draw2ExplainDlg {
  declare uiData: { RandonType: E_RandomExplainType; helpId: number };
  override trayName = LayerType.dlg;
  rows: Row<'ShopExplain'>[] = [];

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { RandonType, helpId } = this.uiData;
    this.rows = Cfg.allArr('ShopExplain')
      .filter(({ Type }) => Type === RandonType)
      .reverse();
    this.list_explain.numItems = this.rows.length;
    this.ctrl_txt.selectedIndex = helpId > 0 ? 1 : 0;
    if (helpId > 0) UI.setVar1(this.lbl_desc, Cfg.get('HelpGuide', helpId)?.Desc ?? '');
  }

  render_list_explain(index: number, row: UIDraw2ExplainItem): void {
    const { Quality, Desc, Percent, Args } = this.rows[index] as Row<'ShopExplain'>;
    row.setUIData({ Quality, desc: Desc, percent: Percent, cores: Args, helpId: this.uiData.helpId });
  }
}
