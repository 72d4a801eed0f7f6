import { E_RewardStatus } from '../../../content/vocabulary';
import type { UI_RewardItem } from '../../auto/Common/UI_RewardItem';
import type { ItemBase, SCTrafficPage } from '../../auto/messages';
import type { Extensible, View } from '../../framework';
import type { Controller, KitList } from '../../uikit';
import { showItem } from '../Common/showItem';

interface GiftPanel extends View {
  ctrl_state: Controller;
  list_reward: KitList;
}

/** Makes a component a panel for a one-time gift beside the month cards. */
export function asCardGift<Base extends Extensible<GiftPanel>>(Base: Base) {
  return class extends Base {
    rewardList: readonly ItemBase[] = [];

    onPage(page?: SCTrafficPage): void {
      this.rewardList = page?.Reward ?? [];
      this.showStatus(page?.Status ?? E_RewardStatus.NotReached);
    }

    onTaken(): void {
      this.showStatus(E_RewardStatus.Claimed);
    }

    showStatus(status: number): void {
      this.ctrl_state.selectedIndex = status;
      this.list_reward.numItems = this.rewardList.length;
    }

    render_list_reward(index: number, cell: UI_RewardItem): void {
      showItem(cell, this.rewardList[index], { state: this.ctrl_state.selectedIndex });
    }
  };
}
