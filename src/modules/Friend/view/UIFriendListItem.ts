import { UI_FriendListItem } from '../../../auto/Friend/UI_FriendListItem';
import type { FriendInfo } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { showPerson } from '../showPerson';

/** A friend, with a button that sends the daily gift. */
@bindUI()
export class UIFriendListItem extends UI_FriendListItem {
  declare uiData: { info: FriendInfo };

  override dataChanged(): void {
    showPerson(this);
    this.ctrl_send.selectedIndex = this.uiData.info.SendGift;
  }

  tap_btn_send(): void {
    const { FriendPlayerId, SendGift } = this.uiData.info;
    if (!SendGift) fm.userCtrl.friends.CS_Friend_GiveFriend([FriendPlayerId]);
  }
}
