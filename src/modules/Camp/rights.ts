import type { CampPrivilegeRow } from '../../auto/tables';
import { Cfg, fm } from '../../framework';
import type { E_Application } from './CampCtrl';

/** Rights of the player's position in the guild. */
export const ownRights = (): CampPrivilegeRow | undefined => Cfg.get('CampPrivilege', fm.campCtrl.guildInfo?.Position ?? 0, true);
/** Positions that the player may give and take away. */
export const governed = (): readonly number[] => (ownRights()?.RenMing ?? []).filter((position) => position > 0);

/** Answers an application, or all with `EVERYBODY`, if the player has the right to. */
export function decide(userId: number, answer: E_Application): void {
  if (ownRights()?.Apply === 1) fm.campCtrl.CS_Guild_ProcessApplication(userId, answer);
  else fm.uiCtrl.showMsgTxt('权限不足');
}
