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

/** Invitations to the player. Closes when all of them are answered. */
@bindUI()
export class UIBeInvitedDlg extends UI_BeInvitedDlg {
  /** `isLate`: the player was in a battle, so that the invitations may have expired. */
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
    // After an answer the next row takes the place of its own.
    this.ignoreTaps([this.list_invite]);
  }

  render_list_invite(index: number, row: UIBeInvitedItem): void {
    row.setUIData({ info: this.list[index] });
  }

  tap_btn_refuseAll(): void {
    fm.TeamCtrl.CS_TeamBattle_Refuse(this.list.map(({ FriendPlayerId }) => FriendPlayerId));
  }
}
