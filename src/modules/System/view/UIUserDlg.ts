import { UI_UserDlg } from '../../../auto/System/UI_UserDlg';
import type { HeadRow } from '../../../auto/tables';
import { Global } from '../../../boot/Global';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import { E_StorageKey } from '../../shared/E_Common';
import { E_UserCtrl } from '../../shared/E_User';
import { GameStart } from '../../shared/GameStart';
import { E_SystemCtrl } from '../E_System';
import type { UIChooseHeadItem } from './UIChooseHeadItem';

declare module '../../../framework' {
  interface Screens {
    UI_UserDlg: UIUserDlg;
  }
}

enum Page {
  Profile,
  Portrait,
}

enum Portrait {
  Locked,
  Open,
  InUse,
}

const TEST_SERVERS = 2;

/** The player's own profile: portrait, name, strength, gift codes. */
@bindUI()
export class UIUserDlg extends UI_UserDlg {
  override trayName = LayerType.dlg;
  /** Id of the selected portrait. */
  headId = 0;
  list: HeadRow[] = [];

  override onCreate(): void {
    const { userCtrl, SystemCtrl, StageCtrl, sdkCtrl } = fm;
    this.PopUp();
    this.onEmitter(userCtrl, E_UserCtrl.AvatarChange, this.showHeads);
    this.onEmitter(userCtrl, E_UserCtrl.Rename, () => {
      fm.uiCtrl.showMsgTxt('昵称修改成功');
      this.txt_name.text = userCtrl.UserName;
    });
    this.onEmitter(SystemCtrl, E_SystemCtrl.GiftCodeExchange, () => {
      this.input_code.text = '';
    });

    this.avatarCom.ctrl_name.selectedIndex = 1;
    UI.setVar1(this.txt_server, userCtrl.selectedServer?.ServerName ?? '');
    UI.setVar(this.txt_id, 'V', userCtrl.UserData?.UserShowId ?? '');
    this.txt_name.text = userCtrl.UserName;
    this.txt_atk.text = String(userCtrl.Atk ?? 0);
    this.txt_hp.text = String(userCtrl.Hp ?? 0);
    this.txt_stage.text = StageCtrl.getWonStageName(StageCtrl.maxStage);
    this.ctrl_music.selectedIndex = sdkCtrl.getStorageBoolean(E_StorageKey.Music_Mute, false) ? 0 : 1;
    this.ctrl_sound.selectedIndex = sdkCtrl.getStorageBoolean(E_StorageKey.Effect_Mute, false) ? 0 : 1;
    UI.setVars(this.lbl_version, { v: Global.version, v1: `${Global.code_version}.${Global.fix_version}` });
  }

  // ---- portraits ----

  change_ctrl_type(): void {
    if (this.ctrl_type.selectedIndex === Page.Portrait) fm.userCtrl.CS_MainScene_AvatarList(() => this.showHeads());
  }

  /** Lists the portraits and selects the one in use. */
  showHeads(): void {
    this.list = Cfg.allArr('Head');
    this.#select(fm.userCtrl.HeadId);
  }

  render_list_head(index: number, cell: UIChooseHeadItem): void {
    cell.setUIData({ cfg: this.list[index], selected: this.headId });
  }

  click_list_head(cell: UIChooseHeadItem): void {
    this.#select(cell.uiData.cfg.Id);
  }

  tap_btn_use(): void {
    if (this.ctrl_state.selectedIndex === Portrait.Open) fm.userCtrl.CS_MainScene_ChangeAvatar(this.headId);
  }

  #select(headId: number): void {
    const { HeadId, UnlockHeads } = fm.userCtrl;
    const open = UnlockHeads.includes(headId);
    const hero = Cfg.get('Head', headId)?.HeroName ?? '';
    this.headId = headId;
    this.head.setUIData({ HeadId: headId });
    this.ctrl_state.selectedIndex = headId === HeadId ? Portrait.InUse : open ? Portrait.Open : Portrait.Locked;
    UI.setVar1(this.lbl_desc, open ? `${hero}的头像` : `获得${hero}解锁`);
    this.list_head.numItems = this.list.length;
  }

  // ---- profile ----

  tap_btn_name(): void {
    show('UI_RenameDlg');
  }

  tap_btn_copy(): void {
    fm.sdkCtrl.copy(this.txt_id.getVar('V') ?? '');
  }

  tap_btn_server(): void {
    GameStart.ReLogin();
  }

  /** Redeems a gift code. In test mode 'kq' and 'kq7' open tools for testers. '--wip' deletes the character. */
  tap_btn_code(): void {
    const { text } = this.input_code;
    const { USE_DEBUG_LOGIN, SERVER_TAG } = Global.config;
    const forTesters = USE_DEBUG_LOGIN && (!fm.debugCtrl.isWxRelease || SERVER_TAG === TEST_SERVERS);
    if (text === 'kq' && forTesters) fm.debugCtrl.showGM();
    else if (text === 'kq7' && forTesters) fm.GameCtrl.config.OpenCheat = true;
    else if (text === '--wip') {
      show('UI_ConfirmDlg', { txt: '删除角色后无法恢复，确定要删除吗？', okCb: () => fm.userCtrl.CS_Login_DeleteUser() });
    } else fm.SystemCtrl.CS_MainScene_VerifyCode(text);
  }
}
