import { E_CampPosition } from '../../../content/vocabulary';
import type { UI_CampMemberItem } from '../../auto/Camp/UI_CampMemberItem';
import type { GuildMember } from '../../auto/messages';
import { fm } from '../../framework';

/** Positions in the order of the pages of `ctrl_position`. */
const positions = [E_CampPosition.Boss, E_CampPosition.SubBoss, E_CampPosition.JingYing, E_CampPosition.Normal];

export const isOnline = ({ LastLoginTime }: GuildMember): boolean => LastLoginTime < 0;
export const isSelf = ({ PlayerId }: GuildMember): boolean => PlayerId === fm.userCtrl.UserData?.PlayerId;

type MemberRow = Pick<UI_CampMemberItem, 'lbl_name' | 'lbl_value' | 'head' | 'ctrl_self' | 'position'>;

/** Shows what both lists of members tell about one. */
export function showMember(row: MemberRow, member: GuildMember): void {
  row.lbl_name.text = member.UserName;
  row.lbl_value.text = `${member.TodayDonate}/${member.DonateUse}`;
  row.head.setUIData({ HeadId: member.AvatarId });
  row.ctrl_self.selectedIndex = isSelf(member) ? 1 : 0;
  const page = positions.indexOf(member.Position);
  // An unknown position changes nothing.
  if (page >= 0) row.position.ctrl_position.selectedIndex = page;
}
