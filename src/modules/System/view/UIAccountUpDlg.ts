import type { ItemBase } from '../../../auto/messages';
import { UI_AccountUpDlg } from '../../../auto/System/UI_AccountUpDlg';
import { bindUI } from '../../../framework';
import { asPromotion } from '../asPromotion';

declare module '../../../framework' {
  interface Screens {
    UI_AccountUpDlg: UIAccountUpDlg;
  }
}

/** Tells the player about a new level. */
@bindUI()
export class UIAccountUpDlg extends asPromotion(UI_AccountUpDlg) {
  declare uiData: { level: number; reward?: ItemBase[] };

  override dataChanged(): void {
    this.announce(this.uiData.level);
  }
}
