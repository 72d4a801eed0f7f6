import type { View } from '../../framework';
import type { KitList, KitObject } from '../../uikit';
import { isFighting } from '../shared/isFighting';
import { fitFrame } from './fitFrame';
import type { UIGetWayItem } from './view/UIGetWayItem';

/** A dialog that ends with the ways to an item. */
interface WayDialog extends View {
  com_frame: KitObject;
  sheet: KitObject;
  list_way: KitList;
}

/** Lists the ways to an item. There are none out of a battle. */
export function showWays(dialog: WayDialog, jumps: readonly number[]): void {
  const { list_way } = dialog;
  const ways = isFighting() ? [] : jumps;
  list_way.itemRenderer = (index, cell) => (cell as UIGetWayItem).setUIData({ jumpId: ways[index], ctx: dialog });
  list_way.numItems = ways.length;
  fitFrame(dialog.com_frame, list_way, dialog.sheet);
}
