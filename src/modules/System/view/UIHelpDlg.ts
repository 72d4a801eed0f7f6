import { UI_HelpDlg } from '../../../auto/System/UI_HelpDlg';
import { bindUI, Cfg, LayerType } from '../../../framework';
import { fitFrame } from '../../Common/fitFrame';
import type { UITxtInfo2 } from './UITxtInfo2';

declare module '../../../framework' {
  interface Screens {
    UI_HelpDlg: UIHelpDlg;
  }
}

/** The rules of a feature. */
@bindUI()
export class UIHelpDlg extends UI_HelpDlg {
  /** `helpId`: id of a `HelpGuide` row. */
  declare uiData: { helpId: number };
  override trayName = LayerType.dlg;
  #lines: string[] = [];

  override onCreate(): void {
    this.PopUp();
    this.list_info.setVirtual();
  }

  override dataChanged(): void {
    const row = Cfg.get('HelpGuide', this.uiData.helpId);
    this.com_frame.title.text = row?.Title ?? '';
    this.#lines = row?.Desc.split('\n') ?? [];
    this.ctrl_empty.selectedIndex = this.#lines.length ? 1 : 0;
    this.list_info.numItems = this.#lines.length;
    if (this.#lines.length) fitFrame(this.com_frame, this.list_info);
  }

  render_list_info(index: number, row: UITxtInfo2): void {
    row.setUIData({ info: this.#lines[index] });
  }
}
