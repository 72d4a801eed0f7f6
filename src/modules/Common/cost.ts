import type { UI_ItemIcon } from '../../auto/Common/UI_ItemIcon';
import { fm, Str, UI } from '../../framework';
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

/** From this amount on, the owned number is shortened to leave room for the price. */
const LONG = 100_000;

/** Shows the owned amount beside the price. */
export function showCost(view: { item_icon: UI_ItemIcon; ctrl_enough: Controller }, cost: Cost, ...labels: KitText[]): void {
  view.item_icon.setUIData({ itemId: cost.itemId });
  view.ctrl_enough.selectedIndex = isPaid(cost) ? 1 : 0;
  const has = owned(cost);
  for (const label of labels) UI.setVars(label, { v: has < LONG ? has : Str.brief(has), v1: cost.need });
}
