import { UI_LoginPage } from '../../../auto/Login/UI_LoginPage';
import { Global } from '../../../boot/Global';
import { nativeHost } from '../../../boot/NativeHost';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { E_Info } from '../../System/E_System';
import { E_StorageKey } from '../../shared/E_Common';
import { E_UserCtrl } from '../../shared/E_User';
import { LoginRoad, type LoginScreen } from '../LoginRoad';

declare module '../../../framework' {
  interface Screens {
    UI_LoginPage: UILoginPage;
  }
}

enum Load {
  Nothing,
  Progress,
  Controls,
}

/** The page on which the player chooses a server and enters the game. */
@bindUI()
export class UILoginPage extends UI_LoginPage implements LoginScreen {
  override trayName = LayerType.full;
  readonly #road = new LoginRoad(this);

  override onCreate(): void {
    const { userCtrl, sdkCtrl } = fm;
    this.onEmitter(userCtrl, E_UserCtrl.SelectServer, () => {
      const server = userCtrl.selectedServer;
      this.ctrl_state.selectedIndex = server?.ServerTag ?? 0;
      UI.setVar1(this.lbl_server, server?.ServerName ?? '');
    });
    this.agreed = sdkCtrl.getStorageBoolean(E_StorageKey.Is_Agree_Private_Policy);
    UI.setVars(this.lbl_version, { v: Global.version, v1: `${Global.code_version}.${Global.fix_version}` });
    this.btn_account.visible = nativeHost() !== undefined;
    this.#road.go();
  }

  get agreed(): boolean {
    return this.ctrl_private.selectedIndex === 1;
  }

  set agreed(agreed: boolean) {
    this.ctrl_private.selectedIndex = agreed ? 1 : 0;
  }

  showControls(): void {
    this.ctrl_load.selectedIndex = Load.Controls;
  }

  showProgress(share: number): void {
    this.ctrl_load.selectedIndex = Load.Progress;
    this.progress.fillAmount = share;
    UI.setVar1(this.lbl_proigress, Math.round(share * 100));
  }

  tap_btn_enter(): void {
    if (this.#road.hasServers) {
      if (!this.agreed && !Global.config.IGNORE_PRIVATE) {
        fm.uiCtrl.showMsgTxt('请阅读并同意用户协议和隐私保护指引');
        return;
      }
      this.agreed = true;
      fm.sdkCtrl.setStorageBoolean(E_StorageKey.Is_Agree_Private_Policy, true);
    }
    this.#road.go(true);
  }

  tap_btn_server(): void {
    if (!this.#road.hasServers) {
      this.#road.go();
      return;
    }
    this.#road.rest();
    show('UI_ServerDlg');
  }

  tap_btn_agree(): void {
    this.agreed = !this.agreed;
  }

  tap_btn_user(): void {
    show('UI_InfoDlg', { type: E_Info.User });
  }

  tap_btn_private(): void {
    show('UI_InfoDlg', { type: E_Info.Privacy });
  }

  tap_btn_age(): void {
    show('UI_InfoDlg', { type: E_Info.ChildProtect });
  }

  tap_btn_notice(): void {
    show('UI_NoticeDlg', { NoticeInfos: this.#road.noticeInfo });
  }

  tap_btn_service(): void {
    fm.sdkCtrl.callGM();
  }

  tap_btn_account(): void {
    fm.sdkCtrl.doSwitchAccount();
  }
}
