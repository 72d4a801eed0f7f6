import { MILLIS } from '../../../../content/units';
import { UI_MemberItem } from '../../../auto/Camp/UI_MemberItem';
import type { GuildMember } from '../../../auto/messages';
import { bindUI } from '../../../framework';
import { timeSince } from '../../shared/timeText';
import { showMember } from '../people';

/** A member on the guild's member page. */
@bindUI()
export class UIMemberItem extends UI_MemberItem {
  declare uiData: { info: GuildMember };

  override dataChanged(): void {
    const { info } = this.uiData;
    showMember(this, info);
    this.lbl_power.text = String(info.Power);
    // Whoever has no time of a login (0) is shown as online, too, but below those who surely are.
    const online = info.LastLoginTime <= 0;
    this.ctrl_online.selectedIndex = online ? 1 : 0;
    this.lbl_last_time.text = online ? '在线' : `${timeSince(info.LastLoginOutTime * MILLIS)}前`;
  }
}
