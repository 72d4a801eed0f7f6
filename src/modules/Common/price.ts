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
