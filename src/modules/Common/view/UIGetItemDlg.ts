import { UI_GetItemDlg } from '../../../auto/Common/UI_GetItemDlg';
import { bindUI, fm } from '../../../framework';
import { E_UICtrl } from '../../shared/UICtrl';
import { asRewards } from '../PopUps';

declare module '../../../framework' {
  interface Screens {
    UI_GetItemDlg: UIGetItemDlg;
  }
}

/** Shows rewards, which pop up one after another. */
@bindUI()
export class UIGetItemDlg extends asRewards(UI_GetItemDlg, 0.3, true) {
  override isBrief = true;

  tap_btn_mask(): void {
    this.goOn();
  }

  override onDispose(): void {
    for (const [itemId, count] of this.rows) fm.uiCtrl.emit(E_UICtrl.FlyItemAnim, itemId, count);
  }
}
