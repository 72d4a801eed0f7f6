import type { UI_ItemIcon } from '../../auto/Common/UI_ItemIcon';
import { fm, UI } from '../../framework';
import type { Controller, KitText } from '../../uikit';

/** A part of a price. */
export interface Cost {
  itemId: number;
  need: number;
  /** Counts in place of the amount in the bag. */
  hasNum?: number;
}

const owned = ({ itemId, hasNum }: Cost): number => hasNum || fm.itemCtrl.getItemNum(itemId);

export const isPaid = (cost: Cost): boolean => owned(cost) >= cost.need;

/** Shows the owned amount beside the price. */
export function showCost(view: { item_icon: UI_ItemIcon; ctrl_enough: Controller }, cost: Cost, ...labels: KitText[]): void {
  view.item_icon.setUIData({ itemId: cost.itemId });
  view.ctrl_enough.selectedIndex = isPaid(cost) ? 1 : 0;
  for (const label of labels) UI.setVars(label, { v: owned(cost), v1: cost.need });
}
