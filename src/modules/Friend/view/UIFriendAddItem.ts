import { UI_FriendAddItem } from '../../../auto/Friend/UI_FriendAddItem';
import type { FriendInfo } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { E_FriendStat } from '../Friends';
import { showPerson } from '../showPerson';

/** A recommended or searched player, with a button for a friend request. */
@bindUI()
export class UIFriendAddItem extends UI_FriendAddItem {
  declare uiData: { info: FriendInfo };

  override dataChanged(): void {
    showPerson(this);
    this.ctrl_add.selectedIndex = this.uiData.info.FriendStat === E_FriendStat.Asked ? 1 : 0;
  }

  tap_btn_send(): void {
    if (this.ctrl_add.selectedIndex) return;
    const { friends } = fm.userCtrl;
    this.ctrl_add.selectedIndex = 1;
    // The next opening requests recommendations without this player.
    friends.lastReqRecTime = 0;
    friends.CS_Friend_AddFriend(this.uiData.info.FriendPlayerId, () => {
      if (!this.isDisposed) this.dataChanged();
    });
  }
}
