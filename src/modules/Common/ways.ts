import type { View } from '../../framework';
import type { KitList, KitObject } from '../../uikit';
import type { UIGetWayItem } from './view/UIGetWayItem';

/** A dialog that ends with the ways to an item. */
interface WayDialog extends View {
  com_frame: KitObject;
  sheet: KitObject;
  list_way: KitList;
}

/** Lists the ways to an item. The dialog becomes no higher than they are. */
export function showWays(dialog: WayDialog, ways: readonly number[]): void {
  const { com_frame, sheet, list_way } = dialog;
  list_way.itemRenderer = (index, cell) => (cell as UIGetWayItem).setUIData({ jumpId: ways[index], ctx: dialog });
  list_way.numItems = ways.length;
  const spare = Math.max(0, list_way.height - (list_way.scroller?.contentHeight ?? 0));
  com_frame.height -= spare;
  com_frame.y += spare / 2;
  sheet.y += spare / 2;
}
