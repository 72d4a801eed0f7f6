import { UI_HelpDlg } from '../../../auto/System/UI_HelpDlg';
import { bindUI, Cfg } from '../../../framework';
import { asLines } from '../asLines';

declare module '../../../framework' {
  interface Screens {
    UI_HelpDlg: UIHelpDlg;
  }
}

/** The rules of a feature. */
@bindUI()
export class UIHelpDlg extends asLines(UI_HelpDlg) {
  /** `helpId`: id of a `HelpGuide` row. */
  declare uiData: { helpId: number };

  override dataChanged(): void {
    const row = Cfg.get('HelpGuide', this.uiData.helpId);
    this.com_frame.title.text = row?.Title ?? '';
    this.showText(row?.Desc ?? '');
  }
}
