import { E_ItemId } from '../../../../content/vocabulary';
import { UI_FlyItem } from '../../../auto/Common/UI_FlyItem';
import { UI_FlyItemDlg } from '../../../auto/Common/UI_FlyItemDlg';
import { random } from '../../../engine';
import { bindUI, LayerType, Wait } from '../../../framework';
import type { Pair } from '../pairs';

declare module '../../../framework' {
  interface Screens {
    UI_FlyItemDlg: UIFlyItemDlg;
  }
}

const FLYING: readonly number[] = [
  E_ItemId.Gold,
  E_ItemId.Diamond,
  E_ItemId.DailyTaskActive,
  E_ItemId.WeelkyTaskActive,
  E_ItemId.SevenDayActive,
  E_ItemId.CampActive,
];
/** At most so many icons fly for one item. */
const MOST = 20;

/** Rewards burst out in the middle of the screen and fly to the bar that counts them. */
@bindUI()
export class UIFlyItemDlg extends UI_FlyItemDlg {
  /** `endX` and `endY` are screen coordinates. Default: the place that the package marks. */
  declare uiData: { items: Pair[]; endX?: number; endY?: number };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const { items, endX = 0, endY = 0 } = this.uiData;
    const end = this.globalToLocal(endX, endY);
    const counts = new Map<number, number>();
    for (const [itemId, count] of items) if (FLYING.includes(itemId)) counts.set(itemId, (counts.get(itemId) ?? 0) + count);
    const groups = [...counts].filter(([, count]) => count > 0).sort(([a], [b]) => a - b);
    if (!groups.length) {
      this.close();
      return;
    }
    const wait = Wait.Alloc(() => this.close());
    wait.WaitFor(groups.map(([itemId]) => String(itemId)));
    for (const [itemId, count] of groups)
      this.#launch(itemId, Math.min(MOST, count), endX ? end.x : this.pos.x, endY ? end.y : this.pos.y, wait);
  }

  #launch(itemId: number, count: number, endX: number, endY: number, all: Wait): void {
    const startX = this.width / 2 + random() * 400 - 200;
    const startY = this.height / 2 + random() * 300 - 150;
    const wait = Wait.Alloc(() => all.Ready(String(itemId)));
    wait.WaitFor(Array.from({ length: count }, (_, index) => String(index)));
    for (let index = 0; index < count; index++) {
      this.addChild(UI_FlyItem.createInstance()).setUIData({ index, itemId, wait, startX, startY, endX, endY });
    }
  }
}
