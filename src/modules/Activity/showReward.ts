import { E_RewardStatus } from '../../../content/vocabulary';
import type { UI_RewardItem } from '../../auto/Common/UI_RewardItem';
import type { ItemBase } from '../../auto/messages';
import { showItem } from '../Common/showItem';

/**
 * Shows the reward of a day, task or gift, whose own look tells whether it is claimed. With `silent`, a claimable cell
 * opens no item info, because a tap claims it.
 */
export function showReward(cell: UI_RewardItem, reward: ItemBase | undefined, status: number, silent = false): void {
  const state = status === E_RewardStatus.Claimed ? 0 : status;
  showItem(cell, reward, { state, noInfo: silent && status === E_RewardStatus.Claimable });
}
