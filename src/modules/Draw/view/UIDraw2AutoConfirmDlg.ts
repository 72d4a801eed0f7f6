import { UI_Draw2AutoConfirmDlg } from '../../../auto/Draw2/UI_Draw2AutoConfirmDlg';
import type { ItemBase } from '../../../auto/messages';
import { bindUI, LayerType } from '../../../framework';
import { showItem } from '../../Common/showItem';
import type { UIComItem } from '../../Common/view/UIComItem';

declare module '../../../framework' {
  interface Screens {
    UI_Draw2AutoConfirmDlg: UIDraw2AutoConfirmDlg;
  }
}

/** Automatic draws have stopped at good slots: asks whether to go on. */
@bindUI()
export class UIDraw2AutoConfirmDlg extends UI_Draw2AutoConfirmDlg {
  declare uiData: { satisfyItems: ItemBase[]; okCb: () => void; cancelCb: () => void };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    this.list_item.numItems = this.uiData.satisfyItems.length;
  }

  render_list_item(index: number, cell: UIComItem): void {
    showItem(cell, this.uiData.satisfyItems[index]);
  }

  /** A tap beside the dialog does not close it. */
  tap_btn_mask(): void {}

  tap_btn_cancle(): void {
    this.uiData.cancelCb();
    this.close();
  }

  tap_btn_go(): void {
    this.uiData.okCb();
    this.close();
  }
}
