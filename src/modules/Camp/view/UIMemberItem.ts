import { MILLIS } from '../../../../content/units';
import { UI_MemberItem } from '../../../auto/Camp/UI_MemberItem';
import type { GuildMember } from '../../../auto/messages';
import { bindUI } from '../../../framework';
import { timeSince } from '../../shared/timeText';
import { isSelf, showPosition } from '../people';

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
    // Whoever has no time of a login (0) is shown as online, too, but below those who surely are.
    const online = info.LastLoginTime <= 0;
    this.ctrl_online.selectedIndex = online ? 1 : 0;
    this.lbl_last_time.text = online ? '在线' : `${timeSince(info.LastLoginOutTime * MILLIS)}前`;
    this.ctrl_self.selectedIndex = isSelf(info) ? 1 : 0;
    showPosition(this.position, info.Position);
  }
}
