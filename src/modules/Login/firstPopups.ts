import { E_SystemRedType } from '../../../content/enums';
import { BaseRed, DATE, fm, showInLine2 } from '../../framework';
import { E_ActGroup } from '../Activity/E_Act';
import { E_FightRedKey } from '../Main/E_FightRedKey';
import { R_FirstRechargeRed } from '../Main/offers';
import { R_ActLimitRed } from '../Main/R_ActLimitRed';
import { E_OpenId, E_StorageKey } from '../shared/E_Common';

/** The first offer comes when the player knows the game a little. */
const FIRST_OFFER_STAGE = 3;

/** Whether that was last done on another day; from now on it has been done today. */
function firstToday(key: E_StorageKey): boolean {
  if (DATE.isSameDay(fm.sdkCtrl.getStorageNumber(key))) return false;
  fm.sdkCtrl.setStorageNumber(key, DATE.now);
  return true;
}

/** What greets the player on the home page, one after another. */
export function showFirstPopups(): void {
  const { StageCtrl, actCtrl, SystemCtrl } = fm;
  if (
    R_FirstRechargeRed.condition() &&
    StageCtrl.maxStage >= FIRST_OFFER_STAGE &&
    firstToday(E_StorageKey.Last_FirstRecharge_Page_Timestamp)
  )
    showInLine2('UI_FirstRechargeDlg');
  if (R_ActLimitRed.condition() && firstToday(E_StorageKey.Last_LimitBuyDlg_Page_Timestamp))
    showInLine2('UI_LimitBuyDlg', { act: actCtrl.getActsByGroup(E_ActGroup.Limit)[0] });
  const patrolled = SystemCtrl.hasRed(E_SystemRedType.PatrolReward) || BaseRed.getRed(E_FightRedKey.Patrol)?.redLogic();
  if (SystemCtrl.isFunctionUnlock(E_OpenId.Patrol) && patrolled) showInLine2('UI_PatrolDlg');
}
