import { UI_FriendBlackItem } from '../../../auto/Friend/UI_FriendBlackItem';
import type { FriendInfo } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { showPerson } from '../showPerson';

/** A blocked player. */
@bindUI()
export class UIFriendBlackItem extends UI_FriendBlackItem {
  declare uiData: { info: FriendInfo };

  override dataChanged(): void {
    showPerson(this);
  }

  tap_btn_send(): void {
    fm.userCtrl.friends.CS_Friend_UnblockFriend([this.uiData.info.FriendPlayerId]);
  }
}
