import { UI_TrafficComp } from '../../../auto/Recharge/UI_TrafficComp';
import { bindUI, fm } from '../../../framework';
import { asCardGift } from '../cardGift';
import { E_RechargeCtrl, type E_TrafficType } from '../E_Recharge';

/** A gift for every player to whom the month cards are available. */
@bindUI()
export class UITrafficComp extends asCardGift(UI_TrafficComp) {
  declare uiData: { type: E_TrafficType };

  override onCreate(): void {
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.TrafficInfo, this.onPage);
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.TrafficReward, this.onTaken);
  }

  tap_btn_get(): void {
    fm.rechargeCtrl.CS_Activity_TrafficAward(this.uiData.type);
  }
}
