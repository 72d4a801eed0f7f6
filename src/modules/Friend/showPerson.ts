import type { UI_Head } from '../../auto/Common/UI_Head';
import type { FriendInfo } from '../../auto/messages';
import { fm, UI } from '../../framework';
import type { KitText } from '../../uikit';

/** What all rows about a player have in common. */
interface PersonRow {
  uiData: { info: FriendInfo };
  head: UI_Head;
  lbl_name: KitText;
  lbl_lv: KitText;
}

/** Shows portrait, name and level of a player. A tap on the portrait opens the profile. */
export function showPerson(row: PersonRow): void {
  const { head, lbl_name, lbl_lv, uiData } = row;
  const { AvatarId, UserName, Level } = uiData.info;
  head.setUIData({ HeadId: AvatarId });
  head.onClick(lookAt, row);
  UI.setVar1(lbl_name, UserName);
  UI.setVar1(lbl_lv, Level);
}

function lookAt(this: PersonRow): void {
  fm.userCtrl.lookOtherByPlayerId(this.uiData.info.FriendPlayerId);
}
