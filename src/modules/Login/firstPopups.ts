import { E_SystemRedType } from '../../../content/enums';
import { E_ActGroup, E_OpenId } from '../../../content/vocabulary';
import { BaseRed, DATE, fm, showInLine, uiMgr } from '../../framework';
import { E_FightRedKey } from '../Main/E_FightRedKey';
import { R_FirstRechargeRed } from '../Main/offers';
import { R_ActLimitRed } from '../Main/R_ActLimitRed';
import { E_StorageKey } from '../shared/E_Common';

/** The stage from which the first offer is shown. */
const FIRST_OFFER_STAGE = 3;

/** Offers that open by themselves, each at most once a day. */
const offers = [
  {
    key: E_StorageKey.Last_FirstRecharge_Page_Timestamp,
    isOpen: () => R_FirstRechargeRed.condition() && fm.StageCtrl.maxStage >= FIRST_OFFER_STAGE,
    queue: () => showInLine('UI_FirstRechargeDlg'),
  },
  {
    key: E_StorageKey.Last_LimitBuyDlg_Page_Timestamp,
    isOpen: () => R_ActLimitRed.condition(),
    queue: () => showInLine('UI_LimitBuyDlg', { act: fm.actCtrl.getActsByGroup(E_ActGroup.Limit)[0] }),
  },
];

/** Queues the dialogs that open one after another on the home page, behind functions that still wait to be presented. */
export function showFirstPopups(): void {
  const { SystemCtrl, sdkCtrl, guideCtrl } = fm;
  uiMgr.checkShowInLine();
  // One offer at a login, the one that was shown longer ago: the player has come to play.
  const shownAt = ({ key }: (typeof offers)[number]): number => sdkCtrl.getStorageNumber(key);
  const [offer] = offers.filter((each) => each.isOpen() && !DATE.isSameDay(shownAt(each))).sort((a, b) => shownAt(a) - shownAt(b));
  if (offer) {
    sdkCtrl.setStorageNumber(offer.key, DATE.now);
    offer.queue();
  }
  const patrolled = SystemCtrl.hasRed(E_SystemRedType.PatrolReward) || BaseRed.getRed(E_FightRedKey.Patrol)?.redLogic();
  // The guide may be on its way there.
  if (SystemCtrl.isFunctionUnlock(E_OpenId.Patrol) && patrolled && !guideCtrl.hasGuide) showInLine('UI_PatrolDlg');
}
