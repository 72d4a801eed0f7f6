import { UI_RewardItem } from '../../../auto/Common/UI_RewardItem';
import { bindUI } from '../../../framework';

/** A reward with its state: not reached, claimable or claimed. */
@bindUI()
export class UIRewardItem extends UI_RewardItem {
  /** `state`: 0 plain, 1 claimable, 2 claimed; `lock`: 0 none, 1 locked, 2 claimable, 3 reached. */
  declare uiData: { itemId: number; itemNum?: number; noInfo?: boolean; state?: number; lock?: number };

  override dataChanged(): void {
    const { itemId, itemNum, noInfo, state = 0, lock = 0 } = this.uiData;
    this.comp_item.setUIData({ itemId, itemNum, noInfo });
    this.ctrl_state.selectedIndex = Math.min(2, state);
    this.ctrl_lock.selectedIndex = lock;
  }
}
