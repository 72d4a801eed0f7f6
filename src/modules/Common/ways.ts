import type { View } from '../../framework';
import type { KitList, KitObject } from '../../uikit';
import { fitFrame } from './fitFrame';
import type { UIGetWayItem } from './view/UIGetWayItem';

/** A dialog that ends with the ways to an item. */
interface WayDialog extends View {
  com_frame: KitObject;
  sheet: KitObject;
  list_way: KitList;
}

/** Lists the ways to an item. */
export function showWays(dialog: WayDialog, ways: readonly number[]): void {
  const { list_way } = dialog;
  list_way.itemRenderer = (index, cell) => (cell as UIGetWayItem).setUIData({ jumpId: ways[index], ctx: dialog });
  list_way.numItems = ways.length;
  fitFrame(dialog.com_frame, list_way, dialog.sheet);
}
