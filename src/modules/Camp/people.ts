import { E_CampPosition } from '../../../content/vocabulary';
import type { UI_SpineComp } from '../../auto/Common/UI_SpineComp';
import type { GuildMember } from '../../auto/messages';
import type { CampPrivilegeRow } from '../../auto/tables';
import { Cfg, fm } from '../../framework';
import type { E_Application } from './CampCtrl';

const pages = [E_CampPosition.Boss, E_CampPosition.SubBoss, E_CampPosition.JingYing, E_CampPosition.Normal];

/** Selects the page of `ctrl_position` for a position in the guild. An unknown position changes nothing. */
export const showPosition = (row: { ctrl_position: { selectedIndex: number } }, position: number): void => {
  const page = pages.indexOf(position);
  if (page >= 0) row.ctrl_position.selectedIndex = page;
};

/** Rights of the player's position in the guild. */
export const ownRights = (): CampPrivilegeRow | undefined => Cfg.get('CampPrivilege', fm.campCtrl.guildInfo?.Position ?? 0, true);
/** Positions that the player may give and take away. */
export const governed = (): readonly number[] => (ownRights()?.RenMing ?? []).filter((position) => position > 0);

/** Shows the heroes from the members' portraits in the given places. */
export function gather(places: readonly UI_SpineComp[], portraits: readonly number[]): void {
  for (const [i, place] of places.entries()) {
    const hero = Cfg.get('HeroBase', portraits[i] ?? 0, true);
    place.visible = !!hero;
    if (hero) place.setUIData({ key: hero.Spine });
  }
}

export const isOnline = ({ LastLoginTime }: GuildMember): boolean => LastLoginTime < 0;
export const isSelf = ({ PlayerId }: GuildMember): boolean => PlayerId === fm.userCtrl.UserData?.PlayerId;

/** Answers an application, or all with `EVERYBODY`, if the player has the right to. */
export function decide(userId: number, answer: E_Application): void {
  if (ownRights()?.Apply === 1) fm.campCtrl.CS_Guild_ProcessApplication(userId, answer);
  else fm.uiCtrl.showMsgTxt('权限不足');
}
