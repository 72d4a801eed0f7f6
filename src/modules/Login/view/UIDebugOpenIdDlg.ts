import { UI_DebugOpenIdDlg } from '../../../auto/Login/UI_DebugOpenIdDlg';
import { Global } from '../../../boot/Global';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_StorageKey } from '../../shared/E_Common';

declare module '../../../framework' {
  interface Screens {
    UI_DebugOpenIdDlg: UIDebugOpenIdDlg;
  }
}

/** Asks for an account id if the channel has no accounts, and proposes the last one. */
@bindUI()
export class UIDebugOpenIdDlg extends UI_DebugOpenIdDlg {
  declare uiData: { cb: (openId: string) => void };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.input.text = Global.urlParams.openId ?? fm.sdkCtrl.getStorage(E_StorageKey.LastAccount, '', false);
    this.input.onEntered(this.tap_btn_login, this);
  }

  tap_btn_login(): void {
    const openId = this.input.text.trim();
    if (!openId) {
      fm.uiCtrl.showMsgTxt('请输入账号');
      return;
    }
    fm.sdkCtrl.setStorage(E_StorageKey.LastAccount, openId, false);
    this.uiData.cb(openId);
    this.close();
  }

  /** A tap beside the dialog does not close it, because the login needs an id. */
  tap_btn_mask(): void {}
}
