import { UI_PowerGetWayDlg } from '../../auto/GameDlgs/UI_PowerGetWayDlg';
import { bindUI, LayerType } from '../../framework';

declare module '../../framework' {
  interface Screens {
    UI_PowerGetWayDlg: UIPowerGetWayDlg;
  }
}

/** Ways to become stronger. */
@bindUI()
export class UIPowerGetWayDlg extends UI_PowerGetWayDlg {
  override trayName = LayerType.dlg;
}
