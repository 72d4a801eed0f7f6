import type { FriendInfo } from '../../../auto/messages';
import { UI_InviteItem } from '../../../auto/Team/UI_InviteItem';
import { bindUI } from '../../../framework';
import { showPerson } from '../../Friend/showPerson';

/** A player to invite. */
@bindUI()
export class UIInviteItem extends UI_InviteItem {
  declare uiData: { info: FriendInfo; isInvited: boolean; invite: (players: readonly FriendInfo[]) => void };

  override dataChanged(): void {
    showPerson(this);
    this.ctrl_add.selectedIndex = this.uiData.isInvited ? 1 : 0;
  }

  tap_btn_send(): void {
    const { info, invite } = this.uiData;
    invite([info]);
  }
}
