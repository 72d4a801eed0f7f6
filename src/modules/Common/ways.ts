import { fm, type View } from '../../framework';
import type { KitList, KitObject } from '../../uikit';
import { isFighting } from '../shared/isFighting';
import { jumpMap } from '../shared/jumps';
import { fitFrame } from './fitFrame';
import type { UIGetWayItem } from './view/UIGetWayItem';

/** A dialog whose last part lists the ways to an item. */
interface WayDialog extends View {
  com_frame: KitObject;
  sheet: KitObject;
  list_way: KitList;
}

/** No way is offered during a battle, and none to a shop while payments are closed. */
const isOpen = (jumpId: number): boolean => !isFighting() && (!jumpMap.get(jumpId)?.paid || fm.rechargeCtrl.payOpen);

/** Fills a dialog's list of ways to an item. */
export function showWays(dialog: WayDialog, jumpIds: readonly number[]): void {
  const { list_way } = dialog;
  const ways = jumpIds.filter(isOpen);
  list_way.itemRenderer = (index, cell) => (cell as UIGetWayItem).setUIData({ jumpId: ways[index], ctx: dialog });
  list_way.numItems = ways.length;
  fitFrame(dialog.com_frame, list_way, dialog.sheet);
}
