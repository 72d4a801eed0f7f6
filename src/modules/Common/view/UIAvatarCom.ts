import { UI_AvatarCom } from '../../../auto/Common/UI_AvatarCom';
import { bindUI, Cfg, fm, show, UI } from '../../../framework';
import { E_UserCtrl } from '../../shared/E_User';

/** The player's own portrait with name, level and experience. Needs no `uiData`. */
@bindUI()
export class UIAvatarCom extends UI_AvatarCom {
  override onCreate(): void {
    const { userCtrl } = fm;
    this.onEmitter(userCtrl, E_UserCtrl.ExpChange, this.refresh);
    this.onEmitter(userCtrl, E_UserCtrl.Rename, this.refresh);
    this.onEmitter(userCtrl, E_UserCtrl.AvatarChange, this.refreshHead);
    this.refresh();
  }

  refresh(): void {
    const { UserName, level, exp } = fm.userCtrl;
    this.nameTxt.text = UserName;
    UI.setVar1(this.levelTxt, level);
    this.bar_exp.max = Cfg.get('AccountLevel', level, true)?.Exp ?? 0;
    this.bar_exp.value = exp;
    this.refreshHead();
  }

  refreshHead(): void {
    this.head.setUIData({ HeadId: fm.userCtrl.HeadId });
  }

  /** Inside the profile the portrait does not open the profile again. */
  tap_head(): void {
    if (this.ctrl_name.selectedIndex !== 1) show('UI_UserDlg');
  }
}
