import { E_RewardStatus } from '../../../../content/vocabulary';
import type { UI_RewardItem } from '../../../auto/Common/UI_RewardItem';
import type { ItemBase, SCTrafficPage } from '../../../auto/messages';
import { UI_LinkReward } from '../../../auto/Recharge/UI_LinkReward';
import { bindUI, fm } from '../../../framework';
import { showReward } from '../../Activity/showReward';
import { E_RechargeCtrl } from '../E_Recharge';

/** A gift for who holds both month cards. */
@bindUI()
export class UILinkReward extends UI_LinkReward {
  rewardList: readonly ItemBase[] = [];

  override onCreate(): void {
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.LinkInfo, this.onPage);
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.LinkReward, this.onTrafficReward);
  }

  onPage(page?: SCTrafficPage): void {
    this.rewardList = page?.Reward ?? [];
    this.#show(page?.Status ?? E_RewardStatus.NotReached);
  }

  onTrafficReward(): void {
    this.#show(E_RewardStatus.Claimed);
  }

  #show(status: number): void {
    this.ctrl_state.selectedIndex = status;
    this.list_reward.numItems = this.rewardList.length;
  }

  render_list_reward(index: number, cell: UI_RewardItem): void {
    showReward(cell, this.rewardList[index], this.ctrl_state.selectedIndex);
  }

  tap_btn_get(): void {
    fm.rechargeCtrl.CS_Activity_PrivilegeCardDoubleReward();
  }
}
