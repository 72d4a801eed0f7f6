import { MILLIS } from '../../../../content/units';
import type { ActivityInfo, SCTotalRecharge, TotalRecharge } from '../../../auto/messages';
import { UI_ActSumRecharge } from '../../../auto/Recharge/UI_ActSumRecharge';
import { bindUI, fm, UI } from '../../../framework';
import { dateFormat } from '../../shared/timeText';
import { E_RechargeCtrl } from '../E_Recharge';
import type { UIActSumRechargeItem } from './UIActSumRechargeItem';

declare module '../../../framework' {
  interface Screens {
    UI_ActSumRecharge: UIActSumRecharge;
  }
}

/** Rewards for the total amount paid while the offer runs. */
@bindUI()
export class UIActSumRecharge extends UI_ActSumRecharge {
  declare uiData: { act: ActivityInfo };
  total = 0;
  list: readonly TotalRecharge[] = [];

  override onCreate(): void {
    const { rechargeCtrl } = fm;
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.TotalRecharge, this.onTotalRecharge);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.RechargeSuccess, this.reqRechargeInfo);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.TotalReward, this.reqRechargeInfo);
    this.reqRechargeInfo();
  }

  reqRechargeInfo(): void {
    fm.rechargeCtrl.CS_Activity_TotalRecharge();
  }

  onTotalRecharge({ TotalMoney, List }: SCTotalRecharge): void {
    UI.setVar1(this.lbl_end, dateFormat(this.uiData.act.EndTime * MILLIS, 'MM月DD日'));
    this.total = TotalMoney;
    this.list = List;
    this.list_recharge.numItems = List.length;
    const last = List.findLastIndex(({ Status }) => Status > 0);
    if (List.length) this.list_recharge.scrollToItem(Math.max(0, last));
  }

  render_list_recharge(index: number, tier: UIActSumRechargeItem): void {
    const recharge = this.list[index];
    if (recharge) tier.setUIData({ recharge, value: this.total });
  }
}
