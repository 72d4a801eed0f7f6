import { E_CampPosition } from '../../../content/vocabulary';
import type { GuildMember } from '../../auto/messages';
import { fm } from '../../framework';

const pages = [E_CampPosition.Boss, E_CampPosition.SubBoss, E_CampPosition.JingYing, E_CampPosition.Normal];

/** Selects the page of `ctrl_position` for a position in the guild. An unknown position changes nothing. */
export const showPosition = (row: { ctrl_position: { selectedIndex: number } }, position: number): void => {
  const page = pages.indexOf(position);
  if (page >= 0) row.ctrl_position.selectedIndex = page;
};

export const isOnline = ({ LastLoginTime }: GuildMember): boolean => LastLoginTime < 0;
export const isSelf = ({ PlayerId }: GuildMember): boolean => PlayerId === fm.userCtrl.UserData?.PlayerId;
