import { E_RewardStatus } from '../../../content/vocabulary';
import type { UI_RewardItem } from '../../auto/Common/UI_RewardItem';
import type { ItemBase } from '../../auto/messages';

/**
 * Shows the reward of a day, task or gift, whose own look tells whether it is claimed. With `silent`, a claimable cell
 * opens no item info, because a tap claims it.
 */
export function showReward(cell: UI_RewardItem, reward: ItemBase | undefined, status: number, silent = false): void {
  if (!reward) return;
  const { ItemId, ItemCount } = reward;
  const state = status === E_RewardStatus.Claimed ? 0 : status;
  cell.setUIData({ itemId: ItemId, itemNum: ItemCount, state, noInfo: silent && status === E_RewardStatus.Claimable });
}
