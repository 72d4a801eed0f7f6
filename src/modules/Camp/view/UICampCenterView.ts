import { UI_CampCenterView } from '../../../auto/Camp/UI_CampCenterView';
import type { GuildLog, GuildMember, SCGuildInfo } from '../../../auto/messages';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { enterRows } from '../../Common/enterRows';
import { E_CampCtrl } from '../E_Camp';
import { E_CampRedKey } from '../E_CampRedKey';
import { isOnline, isSelf } from '../people';
import { governed, ownRights } from '../rights';
import type { UICampLogItem } from './UICampLogItem';
import type { UIMemberItem } from './UIMemberItem';

declare module '../../../framework' {
  interface Screens {
    UI_CampCenterView: UICampCenterView;
  }
}

/** Members and log of the guild, and the settings that officers can change. */
@bindUI()
export class UICampCenterView extends UI_CampCenterView {
  override trayName = LayerType.full;
  info: SCGuildInfo | undefined;
  list: readonly GuildMember[] = [];
  logList: readonly GuildLog[] = [];

  override onCreate(): void {
    const { campCtrl } = fm;
    this.onEmitter(campCtrl, E_CampCtrl.CampInfo, this.refreshUI);
    this.onEmitter(campCtrl, E_CampCtrl.QuitCamp, this.close);
    this.onEmitter(campCtrl, E_CampCtrl.ChangeNotice, this.refreshTexts);
    this.onEmitter(campCtrl, E_CampCtrl.ChangeName, this.refreshTexts);
    this.onEmitter(campCtrl, E_CampCtrl.ChangeFlag, this.refreshTexts);
    this.onEmitter(campCtrl, E_CampCtrl.GuildExpChange, this.refreshExp);
    this.onEmitter(campCtrl, E_CampCtrl.LogList, this.refreshLog);
    this.onRedVisible(E_CampRedKey.Center, this.apply_red);
    this.list_member.setVirtual();
    this.list_log.setVirtual();
    this.refreshUI();
    campCtrl.CS_Guild_GetGuildInfo();
  }

  refreshUI(): void {
    const info = fm.campCtrl.guildInfo;
    if (!info) return;
    this.info = info;
    UI.setVars(this.lbl_num, { v: info.MemberCount, v1: info.MemberMax });
    UI.setVar1(this.lbl_id, info.GuildId);
    this.list = info.Members.sort(
      (a, b) => Number(isOnline(b)) - Number(isOnline(a)) || b.Position - a.Position || b.LastLoginTime - a.LastLoginTime,
    );
    enterRows(this.list_member, this.list.length);
    this.#showRights();
    this.refreshExp();
    this.refreshTexts();
  }

  #showRights(): void {
    const rights = ownRights();
    this.btn_apply.visible = rights?.Apply === 1;
    this.btn_manage.visible = governed().length > 0;
    this.btn_notice.visible = rights?.Notice === 1;
    this.btn_rename.visible = rights?.Rename === 1;
    this.btn_change_flag.visible = rights?.Flag === 1;
  }

  refreshExp(): void {
    if (!this.info) return;
    const { GuildLv, Exp, MaxExp } = this.info;
    this.lbl_level.text = String(GuildLv);
    this.img_exp.fillAmount = MaxExp ? Exp / MaxExp : 1;
    UI.setVars(this.lbl_exp, { v: Exp, v1: MaxExp });
  }

  refreshTexts(): void {
    if (!this.info) return;
    const { GuildName, Notice, GuildFlag, GuildFlag2 } = this.info;
    this.lbl_name.text = GuildName;
    this.lbl_notice.text = Notice || '暂无公告';
    // A notice that needs more lines than there are becomes one paragraph.
    const { height, label } = this.lbl_notice;
    if (label.textHeight > height) this.lbl_notice.text = Notice.replaceAll('\n', ' ');
    this.camp_flag.setUIData({ id: GuildFlag, bgId: GuildFlag2 });
  }

  refreshLog(): void {
    this.logList = fm.campCtrl.guildLog ?? [];
    this.list_log.numItems = this.logList.length;
  }

  render_list_member(index: number, row: UIMemberItem): void {
    row.setUIData({ info: this.list[index] });
  }

  click_list_member(row: UIMemberItem): void {
    const { info } = row.uiData;
    if (!isSelf(info)) fm.userCtrl.lookOtherByPlayerId(info.PlayerId);
  }

  render_list_log(index: number, row: UICampLogItem): void {
    row.setUIData({ log: this.logList[index] });
  }

  tap_btn_history(): void {
    fm.campCtrl.CS_Guild_LogList();
  }

  tap_btn_apply(): void {
    show('UI_CampApplyDlg');
  }

  tap_btn_manage(): void {
    show('UI_CampMemberListDlg');
  }

  tap_btn_notice(): void {
    show('UI_CampChangeNoticeDlg');
  }

  tap_btn_rename(): void {
    show('UI_CampRenameDlg');
  }

  tap_btn_change_flag(): void {
    this.tap_camp_flag();
  }

  tap_camp_flag(): void {
    if (ownRights()?.Flag === 1) show('UI_CampChangeFlagDlg', { isCreated: false });
  }

  tap_btn_quit(): void {
    show('UI_ConfirmDlg', { txt: '是否确定要退出营地？', okCb: () => fm.campCtrl.CS_Guild_QuitGuild() });
  }
}
