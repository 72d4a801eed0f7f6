import { fm, UI } from '../../framework';
import type { KitLoader, KitText } from '../../uikit';
import { RemoteUtil } from '../shared/RemoteUtil';

/** What a button costs. */
export interface Price {
  itemId: number;
  need: number;
}

/** Text colours on buttons: the player can pay the price, or cannot. */
const ENOUGH = 0xffffff;
const SHORT = 0xffb7a8;

/** Colours a price by whether the player can pay it. */
export function paintPrice(label: KitText, { itemId, need }: Price): void {
  label.color = fm.itemCtrl.getItemNum(itemId) >= need ? ENOUGH : SHORT;
}

export function showPrice(button: { img_icon: KitLoader; lbl_cost: KitText }, price: Price): void {
  button.img_icon.url = RemoteUtil.getItemIcon(price.itemId);
  UI.setVar1(button.lbl_cost, price.need);
  paintPrice(button.lbl_cost, price);
}
