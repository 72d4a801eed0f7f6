import { UI_TalentTotalDlg } from '../../../auto/Hero/UI_TalentTotalDlg';
import { bindUI, LayerType } from '../../../framework';

declare module '../../../framework' {
  interface Screens {
    UI_TalentTotalDlg: UITalentTotalDlg;
  }
}

/** What all the player's talents give together. */
@bindUI()
export class UITalentTotalDlg extends UI_TalentTotalDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }
}
