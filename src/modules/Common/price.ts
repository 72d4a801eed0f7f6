import type { ItemBase } from '../../auto/messages';
import { UI } from '../../framework';
import type { KitLoader, KitText } from '../../uikit';
import { RemoteUtil } from '../shared/RemoteUtil';

/** What a button costs. */
export interface Price {
  itemId: number;
  need: number;
}

export function showPrice(button: { img_icon: KitLoader; lbl_cost: KitText }, { itemId, need }: Price): void {
  button.img_icon.url = RemoteUtil.getItemIcon(itemId);
  UI.setVar1(button.lbl_cost, need);
}

/** Puts the price of a number of pieces on a button. Does nothing without a price. */
export function setPrice(button: { setUIData(data: Price): void }, price: ItemBase | undefined, count = 1): void {
  if (price) button.setUIData({ itemId: price.ItemId, need: price.ItemCount * count });
}
