import { UI_LevelResultDlg } from '../../auto/GameDlgs/UI_LevelResultDlg';
import { bindUI, LayerType } from '../../framework';

declare module '../../framework' {
  interface Screens {
    UI_LevelResultDlg: UILevelResultDlg;
  }
}

/** The end of a stage. */
@bindUI()
export class UILevelResultDlg extends UI_LevelResultDlg {
  declare uiData: { isWin: boolean };
  override trayName = LayerType.dlg;
}
