import { UI_FriendDeleteItem } from '../../../auto/Friend/UI_FriendDeleteItem';
import type { FriendInfo } from '../../../auto/messages';
import { bindUI } from '../../../framework';
import { showPerson } from '../showPerson';

/** A player in the selection mode: a tap selects or deselects. */
@bindUI()
export class UIFriendDeleteItem extends UI_FriendDeleteItem {
  declare uiData: { info: FriendInfo; isSelected: boolean; callback: (row: UIFriendDeleteItem) => void };

  override dataChanged(): void {
    showPerson(this);
    this.ctrl_select.selectedIndex = this.uiData.isSelected ? 1 : 0;
  }

  tap_bg(): void {
    this.uiData.callback(this);
  }
}
