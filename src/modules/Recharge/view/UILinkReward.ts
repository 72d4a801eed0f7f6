import { UI_LinkReward } from '../../../auto/Recharge/UI_LinkReward';
import { bindUI, fm } from '../../../framework';
import { asCardGift } from '../cardGift';
import { E_RechargeCtrl } from '../E_Recharge';

/** A gift for players who own both month cards. */
@bindUI()
export class UILinkReward extends asCardGift(UI_LinkReward) {
  override onCreate(): void {
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.LinkInfo, this.onPage);
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.LinkReward, this.onTaken);
  }

  tap_btn_get(): void {
    fm.rechargeCtrl.CS_Activity_PrivilegeCardDoubleReward();
  }
}
