import { UI_GMServerDlg } from '../../auto/Test/UI_GMServerDlg';
import { bindUI, fm, LayerType, show } from '../../framework';
import { initEquips, initGems } from './gifts';
import { countIn } from './numberIn';
import { screens } from './screens';
import type { UIInputCom } from './UIInputCom';

declare module '../../framework' {
  interface Screens {
    UI_GMServerDlg: UIGMServerDlg;
  }
}

/** Requests for testers: gifts, the end of seasons, what no screen of the game asks for, a reset of the character. */
@bindUI()
export class UIGMServerDlg extends UI_GMServerDlg {
  declare runes: UIInputCom;
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.box_screen.items = screens.map(({ name }) => name);
    this.runes.setUIData({ title: '宝石数量', val: 10, offset: 10 });
  }

  tap_btn_runes(): void {
    fm.debugCtrl.CS_Test_GetRune(countIn(this.runes.input_value));
  }

  tap_btn_equips(): void {
    initEquips();
  }

  tap_btn_gems(): void {
    initGems();
  }

  tap_btn_endlessOver(): void {
    fm.debugCtrl.CS_Test_EndlessRankOver();
  }

  tap_btn_endlessRefresh(): void {
    fm.debugCtrl.CS_Test_EndlessRankRefresh();
  }

  tap_btn_bossOver(): void {
    fm.debugCtrl.CS_Test_BossTrailRankOver();
  }

  tap_btn_clearRank(): void {
    fm.debugCtrl.CS_Test_ClearRank();
  }

  tap_btn_activity(): void {
    fm.debugCtrl.CS_Test_BuildActivity();
  }

  tap_btn_config(): void {
    fm.debugCtrl.CS_Test_RefreshConfig();
  }

  tap_btn_screen(): void {
    screens[this.box_screen.selectedIndex]?.open();
  }

  tap_btn_applied(): void {
    fm.campCtrl.CS_Guild_GetApplyHistory(({ TotalNum }) => fm.uiCtrl.showMsgTxt(`申请过${TotalNum}个营地`));
  }

  tap_btn_disband(): void {
    show('UI_ConfirmDlg', { txt: '解散自己的营地？', okCb: () => fm.campCtrl.CS_Guild_DisbandGuild() });
  }

  tap_btn_newRole(): void {
    fm.debugCtrl.CS_Test_CreateNewRole();
  }

  /** Asks for confirmation, then resets the character. */
  tap_btn_clearRole(): void {
    show('UI_ConfirmDlg', { txt: '清除当前角色的全部进度？', okCb: () => fm.debugCtrl.CS_Test_ClearNewRole() });
  }
}
