import { UI_GemTotalAttrDlg } from '../../../auto/Equip/UI_GemTotalAttrDlg';
import { bindUI, LayerType } from '../../../framework';
import { gemTotals } from '../gemTotals';
import type { UIGemTotalAttrItem } from './UIGemTotalAttrItem';

declare module '../../../framework' {
  interface Screens {
    UI_GemTotalAttrDlg: UIGemTotalAttrDlg;
  }
}

/** What all gems of the active preset do together. */
@bindUI()
export class UIGemTotalAttrDlg extends UI_GemTotalAttrDlg {
  override trayName = LayerType.dlg;
  readonly #lines = gemTotals();

  override onCreate(): void {
    this.PopUp();
    this.list_desc.setVirtual();
    this.list_desc.numItems = this.#lines.length;
    this.ctrl_empty.selectedIndex = this.#lines.length ? 1 : 0;
  }

  render_list_desc(index: number, row: UIGemTotalAttrItem): void {
    row.setUIData({ text: this.#lines[index] });
  }
}
