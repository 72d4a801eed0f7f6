import { UI_FriendReqItem } from '../../../auto/Friend/UI_FriendReqItem';
import type { FriendInfo } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { showPerson } from '../showPerson';

/** A friend request that the player has received. */
@bindUI()
export class UIFriendReqItem extends UI_FriendReqItem {
  declare uiData: { info: FriendInfo };

  override dataChanged(): void {
    showPerson(this);
  }

  tap_btn_agree(): void {
    fm.userCtrl.friends.CS_Friend_AgreeFriend([this.uiData.info.FriendPlayerId]);
  }

  tap_btn_refuse(): void {
    fm.userCtrl.friends.CS_Friend_RefuseFriend([this.uiData.info.FriendPlayerId]);
  }
}
