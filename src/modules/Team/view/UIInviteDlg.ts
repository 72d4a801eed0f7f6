import type { FriendInfo, SCTeamBattleInvitePage } from '../../../auto/messages';
import { UI_InviteDlg } from '../../../auto/Team/UI_InviteDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { enterRows } from '../../Common/enterRows';
import { E_TeamCtrl } from '../E_Team';
import type { UIInviteItem } from './UIInviteItem';

declare module '../../../framework' {
  interface Screens {
    UI_InviteDlg: UIInviteDlg;
  }
}

/** Online players and friends to invite. Closes when one of them accepts. */
@bindUI()
export class UIInviteDlg extends UI_InviteDlg {
  override trayName = LayerType.dlg;
  #page: SCTeamBattleInvitePage | undefined;
  readonly #invited = new Set<string>();

  override onCreate(): void {
    const { TeamCtrl } = fm;
    this.PopUp();
    this.list_invite.setVirtual();
    this.onEmitter(TeamCtrl, E_TeamCtrl.InviteList, (page) => {
      this.#page = page;
      this.refresh();
    });
    this.onEmitter(TeamCtrl, E_TeamCtrl.TeammalesInfo, this.close);
    TeamCtrl.CS_TeamBattle_InviteList();
  }

  get list(): readonly FriendInfo[] {
    return (this.ctrl_list.selectedIndex ? this.#page?.FriendList : this.#page?.OnlineList) ?? [];
  }

  refresh(): void {
    if (!this.#page) return;
    const { list } = this;
    this.ctrl_empty.selectedIndex = list.length ? 0 : 1;
    this.btn_inviteAll.grayed = list.every(({ FriendPlayerId }) => this.#invited.has(FriendPlayerId));
    enterRows(this.list_invite, list.length, this.ctrl_list.selectedIndex);
  }

  change_ctrl_list(): void {
    this.refresh();
  }

  render_list_invite(index: number, row: UIInviteItem): void {
    const info = this.list[index];
    row.setUIData({ info, isInvited: this.#invited.has(info?.FriendPlayerId ?? ''), invite: this.#invite });
  }

  readonly #invite = (players: readonly FriendInfo[]): void => {
    const ids = players.map(({ FriendPlayerId }) => FriendPlayerId).filter((id) => !this.#invited.has(id));
    if (!ids.length) return;
    fm.TeamCtrl.CS_TeamBattle_Invite(ids, () => {
      for (const id of ids) this.#invited.add(id);
      if (!this.isDisposed) this.refresh();
    });
  };

  tap_btn_inviteAll(): void {
    this.#invite(this.list);
  }

  /** After a refresh all players can be invited again. */
  tap_btn_refresh(): void {
    this.#invited.clear();
    fm.TeamCtrl.CS_TeamBattle_InviteList();
  }
}
