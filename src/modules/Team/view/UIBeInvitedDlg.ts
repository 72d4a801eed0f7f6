import type { FriendInfo } from '../../../auto/messages';
import { UI_BeInvitedDlg } from '../../../auto/Team/UI_BeInvitedDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_TeamCtrl } from '../E_Team';
import type { UIBeInvitedItem } from './UIBeInvitedItem';

declare module '../../../framework' {
  interface Screens {
    UI_BeInvitedDlg: UIBeInvitedDlg;
  }
}

/** Players who ask the player along. It closes when all of them have an answer. */
@bindUI()
export class UIBeInvitedDlg extends UI_BeInvitedDlg {
  /** `isLate`: the player was in battle, and those who asked may have gone without him. */
  declare uiData: { isLate?: boolean } | undefined;
  override trayName = LayerType.dlg;
  list: readonly FriendInfo[] = [];

  override onCreate(): void {
    this.PopUp();
    this.list_invite.setVirtual();
    this.onEmitter(fm.TeamCtrl, E_TeamCtrl.BeInvitedList, this.refresh);
    fm.TeamCtrl.CS_TeamBattle_BeInvitedList();
  }

  refresh(players: readonly FriendInfo[]): void {
    if ((this.list.length || this.uiData?.isLate) && !players.length) {
      this.close();
      return;
    }
    this.list = players;
    this.ctrl_empty.selectedIndex = players.length ? 0 : 1;
    this.list_invite.numItems = players.length;
  }

  render_list_invite(index: number, row: UIBeInvitedItem): void {
    row.setUIData({ info: this.list[index] });
  }

  tap_btn_refuseAll(): void {
    fm.TeamCtrl.CS_TeamBattle_Refuse(this.list.map(({ FriendPlayerId }) => FriendPlayerId));
  }
}
