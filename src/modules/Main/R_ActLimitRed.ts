import { E_ActGroup, E_OpenId } from '../../../content/vocabulary';
import { BaseRed, bindRed, DATE, fm } from '../../framework';
import { E_UICtrl } from '../shared/UICtrl';
import { E_FightRedKey } from './E_FightRedKey';

/** The limited offer goes dark for the rest of the login when the player has looked at it. */
@bindRed(E_FightRedKey.ActLimit)
export class R_ActLimitRed extends BaseRed {
  hasEntered = false;

  /** Whether one of the limited offers runs at this moment. */
  static condition(): boolean {
    const now = DATE.sec;
    const runs = fm.actCtrl.getActsByGroup(E_ActGroup.Limit).some(({ StartTime, EndTime }) => StartTime < now && now < EndTime);
    return runs && fm.rechargeCtrl.payOpen && fm.SystemCtrl.isFunctionUnlock(E_OpenId.LimitPackage);
  }

  override init(): void {
    this.onEmitter(fm.uiCtrl, E_UICtrl.EnterActLimitPage, () => {
      this.hasEntered = true;
      this.checkRedLogic();
    });
  }

  override redLogic(): boolean {
    return !this.hasEntered && R_ActLimitRed.condition();
  }
}
