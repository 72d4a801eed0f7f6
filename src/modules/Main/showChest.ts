import type { RewardBase } from '../../auto/messages';
import { show } from '../../framework';
import { type KitObject, root } from '../../uikit';

/** Shows the content of a chest in a bubble above it. */
export function showChest(chest: KitObject, { Status, Award }: Pick<RewardBase, 'Status' | 'Award'>): void {
  const top = chest.localToGlobal(chest.width / 2, 0);
  show('UI_StageBoxDetailDlg', { ...root.globalToLocal(top.x, top.y), state: Status, reward: Award });
}
