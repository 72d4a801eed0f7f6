import { E_RewardStatus } from '../../../../content/vocabulary';
import type { UI_RewardItem } from '../../../auto/Common/UI_RewardItem';
import type { ItemBase, SCTrafficPage } from '../../../auto/messages';
import { UI_TrafficComp } from '../../../auto/Recharge/UI_TrafficComp';
import { bindUI, fm } from '../../../framework';
import { showReward } from '../../Activity/showReward';
import { E_RechargeCtrl, type E_TrafficType } from '../E_Recharge';

/** A gift for everybody to whom month cards are offered. */
@bindUI()
export class UITrafficComp extends UI_TrafficComp {
  declare uiData: { type: E_TrafficType };
  rewardList: readonly ItemBase[] = [];

  override onCreate(): void {
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.TrafficInfo, this.onPage);
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.TrafficReward, () => this.#show(E_RewardStatus.Claimed));
  }

  onPage({ Status, Reward }: SCTrafficPage): void {
    this.rewardList = Reward;
    this.#show(Status);
  }

  #show(status: number): void {
    this.ctrl_state.selectedIndex = status;
    this.list_reward.numItems = this.rewardList.length;
  }

  render_list_reward(index: number, cell: UI_RewardItem): void {
    showReward(cell, this.rewardList[index], this.ctrl_state.selectedIndex);
  }

  tap_btn_get(): void {
    fm.rechargeCtrl.CS_Activity_TrafficAward(this.uiData.type);
  }
}
