import { UI_TowerResultDlg } from '../../auto/GameDlgs/UI_TowerResultDlg';
import { bindUI } from '../../framework';
import { asEnding } from './resultBase';

declare module '../../framework' {
  interface Screens {
    UI_TowerResultDlg: UITowerResultDlg;
  }
}

/** Result of a floor of the pet challenge. */
@bindUI()
export class UITowerResultDlg extends asEnding(UI_TowerResultDlg) {}
