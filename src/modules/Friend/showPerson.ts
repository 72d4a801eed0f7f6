import type { UI_Head } from '../../auto/Common/UI_Head';
import type { FriendInfo } from '../../auto/messages';
import { UI } from '../../framework';
import type { KitText } from '../../uikit';

/** What every row about a player has. */
interface PersonRow {
  head: UI_Head;
  lbl_name: KitText;
  lbl_lv: KitText;
}

export function showPerson({ head, lbl_name, lbl_lv }: PersonRow, { AvatarId, UserName, Level }: FriendInfo): void {
  head.setUIData({ HeadId: AvatarId });
  UI.setVar1(lbl_name, UserName);
  UI.setVar1(lbl_lv, Level);
}
