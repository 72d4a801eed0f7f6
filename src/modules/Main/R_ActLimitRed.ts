import { E_ActGroup, E_OpenId } from '../../../content/vocabulary';
import { BaseRed, bindRed, DATE, fm } from '../../framework';
import { E_UICtrl } from '../shared/UICtrl';
import { E_FightRedKey } from './E_FightRedKey';

/** The dot of the limited offer. It goes out for this login when the player opens the offer. */
@bindRed(E_FightRedKey.ActLimit)
export class R_ActLimitRed extends BaseRed {
  hasEntered = false;

  /** Whether a limited offer is running now. */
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
