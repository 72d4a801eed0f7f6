import { UI_TalentResultDlg } from '../../auto/GameDlgs/UI_TalentResultDlg';
import { bindUI } from '../../framework';
import { asEnding } from './resultBase';

declare module '../../framework' {
  interface Screens {
    UI_TalentResultDlg: UITalentResultDlg;
  }
}

/** Result of a floor of the talent challenge. */
@bindUI()
export class UITalentResultDlg extends asEnding(UI_TalentResultDlg) {}
