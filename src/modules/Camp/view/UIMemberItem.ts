import { MILLIS } from '../../../../content/units';
import { UI_MemberItem } from '../../../auto/Camp/UI_MemberItem';
import type { GuildMember } from '../../../auto/messages';
import { bindUI } from '../../../framework';
import { timeSince } from '../../shared/timeText';
import { isOnline, isSelf, showPosition } from '../people';

/** A member on the guild's member page. */
@bindUI()
export class UIMemberItem extends UI_MemberItem {
  declare uiData: { info: GuildMember };

  override dataChanged(): void {
    const { info } = this.uiData;
    this.lbl_name.text = info.UserName;
    this.lbl_power.text = String(info.Power);
    this.lbl_value.text = `${info.TodayDonate}/${info.DonateUse}`;
    this.head.setUIData({ HeadId: info.AvatarId });
    this.ctrl_online.selectedIndex = isOnline(info) ? 1 : 0;
    this.lbl_last_time.text = isOnline(info) ? '在线' : `${timeSince(info.LastLoginOutTime * MILLIS)}前`;
    this.ctrl_self.selectedIndex = isSelf(info) ? 1 : 0;
    showPosition(this.position, info.Position);
  }
}
