import { UI_CampMemberItem } from '../../../auto/Camp/UI_CampMemberItem';
import type { GuildMember } from '../../../auto/messages';
import { bindUI } from '../../../framework';
import { isSelf, showPosition } from '../people';

/** A member in the list for officers. A tap opens the details. */
@bindUI()
export class UICampMemberItem extends UI_CampMemberItem {
  declare uiData: { info: GuildMember };

  override dataChanged(): void {
    const { info } = this.uiData;
    this.lbl_name.text = info.UserName;
    this.lbl_value.text = `${info.TodayDonate}/${info.DonateUse}`;
    this.head.setUIData({ HeadId: info.AvatarId });
    this.ctrl_self.selectedIndex = isSelf(info) ? 1 : 0;
    showPosition(this.position, info.Position);
  }
}
