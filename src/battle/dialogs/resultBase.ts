import { fm, show } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { E_UICtrl } from '../../modules/shared/UICtrl';

/** From a result to the ways to become stronger, which lie over the home page. */
export function leaveForStrength(): void {
  GameStart.FightEnd();
  fm.uiCtrl.emit(E_UICtrl.CloseLevelResultDlg);
  show('UI_PowerGetWayDlg');
}
