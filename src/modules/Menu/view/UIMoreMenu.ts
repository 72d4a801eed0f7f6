import { E_OpenId } from '../../../../content/vocabulary';
import { UI_MoreMenu } from '../../../auto/Menu/UI_MoreMenu';
import { bindUI, fm, LayerType, show } from '../../../framework';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { E_SystemCtrl } from '../../System/E_System';

declare module '../../../framework' {
  interface Screens {
    UI_MoreMenu: UIMoreMenu;
  }
}

/** Menu with settings, mail and similar, behind the button at the upper right of the home page. */
@bindUI()
export class UIMoreMenu extends UI_MoreMenu {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.onRedVisible(E_FightRedKey.Mail, this.btn_mail.red);
    this.onRedVisible(E_FightRedKey.Notice, this.btn_notice.red);
    this.onRedVisible(E_FightRedKey.Friend, this.btn_friend.red);
    this.onRedVisible(E_FightRedKey.FunctionPreview, this.btn_foretell.red);
    this.onEmitter(fm.SystemCtrl, E_SystemCtrl.FunctionEnabled, this.refresh);
    this.refresh();
  }

  refresh(): void {
    const { SystemCtrl } = fm;
    this.btn_foretell.visible = SystemCtrl.isFunctionUnlock(E_OpenId.FunctionPreview);
    this.btn_mail.visible = SystemCtrl.isFunctionUnlock(E_OpenId.Mail);
    this.btn_notice.visible = SystemCtrl.isFunctionUnlock(E_OpenId.Notice);
    this.btn_friend.visible = SystemCtrl.isFunctionUnlock(E_OpenId.Friend);
  }

  tap_btn_setting(): void {
    show('UI_SettingDlg');
  }

  tap_btn_mail(): void {
    show('UI_MailDlg');
  }

  tap_btn_notice(): void {
    fm.SystemCtrl.CS_Notice_Page((NoticeInfos) => {
      if (!this.isDisposed) show('UI_NoticeDlg', { NoticeInfos });
    });
  }

  tap_btn_friend(): void {
    fm.SystemCtrl.assertOpen(E_OpenId.Friend, () => show('UI_FriendDlg'));
  }

  tap_btn_foretell(): void {
    show('UI_FunctionPreviewDlg');
  }

  tap_btn_power_get(): void {
    show('UI_PowerGetWayDlg');
    this.close();
  }
}
