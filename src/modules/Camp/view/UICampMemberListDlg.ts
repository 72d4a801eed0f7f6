import { UI_CampMemberListDlg } from '../../../auto/Camp/UI_CampMemberListDlg';
import type { GuildMember } from '../../../auto/messages';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { E_CampCtrl } from '../E_Camp';
import { isSelf } from '../people';
import type { UICampMemberItem } from './UICampMemberItem';

declare module '../../../framework' {
  interface Screens {
    UI_CampMemberListDlg: UICampMemberListDlg;
  }
}

/** List of members, for officers who may promote or remove them. */
@bindUI()
export class UICampMemberListDlg extends UI_CampMemberListDlg {
  override trayName = LayerType.dlg;
  list: readonly GuildMember[] = [];

  override onCreate(): void {
    this.list_member.setVirtual();
    this.onEmitter(fm.campCtrl, E_CampCtrl.CampInfo, this.refresh);
    this.onEmitter(fm.campCtrl, E_CampCtrl.QuitCamp, this.close);
    this.PopUp();
    this.refresh();
  }

  refresh(): void {
    const info = fm.campCtrl.guildInfo;
    if (!info) return;
    UI.setVars(this.lbl_num, { v: info.MemberCount, v1: info.MemberMax });
    this.list = info.Members;
    this.list_member.numItems = this.list.length;
  }

  render_list_member(index: number, row: UICampMemberItem): void {
    row.setUIData({ info: this.list[index] });
  }

  click_list_member(row: UICampMemberItem): void {
    const { info } = row.uiData;
    if (!isSelf(info)) show('UI_CampMemberDlg', { info });
  }
}
