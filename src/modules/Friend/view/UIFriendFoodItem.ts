import { UI_FriendFoodItem } from '../../../auto/Friend/UI_FriendFoodItem';
import type { FriendInfo } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { showPerson } from '../showPerson';

/** A friend whose gift can be claimed. */
@bindUI()
export class UIFriendFoodItem extends UI_FriendFoodItem {
  declare uiData: { info: FriendInfo };

  override dataChanged(): void {
    showPerson(this);
  }

  tap_btn_send(): void {
    fm.userCtrl.friends.CS_Friend_ReceiveGift([this.uiData.info.FriendUserId]);
  }
}
