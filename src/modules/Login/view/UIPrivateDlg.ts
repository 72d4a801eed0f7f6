import { UI_PrivateDlg } from '../../../auto/System/UI_PrivateDlg';
import { bindUI, fm, LayerType, show } from '../../../framework';
import { E_Info } from '../../System/E_System';

declare module '../../../framework' {
  interface Screens {
    UI_PrivateDlg: UIPrivateDlg;
  }
}

/** Asks the player to accept the agreements. It cannot be skipped. */
@bindUI()
export class UIPrivateDlg extends UI_PrivateDlg {
  declare uiData: { okCb?: () => void };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  tap_btn_user(): void {
    show('UI_InfoDlg', { type: E_Info.User });
  }

  tap_btn_private(): void {
    show('UI_InfoDlg', { type: E_Info.Privacy });
  }

  tap_btn_agree(): void {
    this.uiData.okCb?.();
    this.close();
  }

  tap_btn_disagree(): void {
    fm.sdkCtrl.exitGame();
  }

  tap_btn_mask(): void {}
}
