import { E_SystemRedType } from '../../../content/enums';
import { E_ActGroup, E_OpenId } from '../../../content/vocabulary';
import { BaseRed, DATE, fm, type Opening, type ScreenName, showInLine2, uiMgr } from '../../framework';
import { E_FightRedKey } from '../Main/E_FightRedKey';
import { R_FirstRechargeRed } from '../Main/offers';
import { R_ActLimitRed } from '../Main/R_ActLimitRed';
import { E_StorageKey } from '../shared/E_Common';

/** The stage from which the first offer is shown. */
const FIRST_OFFER_STAGE = 3;

/** Queues an offer, at most once a day. */
function offer<V extends ScreenName>(view: V, key: E_StorageKey, ...data: Opening<V>): void {
  const { sdkCtrl } = fm;
  if (DATE.isSameDay(sdkCtrl.getStorageNumber(key))) return;
  sdkCtrl.setStorageNumber(key, DATE.now);
  showInLine2(view, ...data);
}

/** Queues the dialogs that open one after another on the home page. */
export function showFirstPopups(): void {
  const { StageCtrl, actCtrl, SystemCtrl } = fm;
  uiMgr.checkShowInLine();
  if (R_FirstRechargeRed.condition() && StageCtrl.maxStage >= FIRST_OFFER_STAGE)
    offer('UI_FirstRechargeDlg', E_StorageKey.Last_FirstRecharge_Page_Timestamp);
  if (R_ActLimitRed.condition())
    offer('UI_LimitBuyDlg', E_StorageKey.Last_LimitBuyDlg_Page_Timestamp, { act: actCtrl.getActsByGroup(E_ActGroup.Limit)[0] });
  const patrolled = SystemCtrl.hasRed(E_SystemRedType.PatrolReward) || BaseRed.getRed(E_FightRedKey.Patrol)?.redLogic();
  if (SystemCtrl.isFunctionUnlock(E_OpenId.Patrol) && patrolled) showInLine2('UI_PatrolDlg');
}
