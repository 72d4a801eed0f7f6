import type { ItemBase } from '../../auto/messages';
import type { KitComponent, KitList, KitObject } from '../../uikit';
import { E_CompClickType } from '../shared/E_Common';
import { type Pair, toPairs } from './pairs';
import type { UIComItem } from './view/UIComItem';

/** The items of a list, as `items` or `itemBases`, and what its cells do. */
export interface ItemRowsData {
  items?: readonly Pair[];
  itemBases?: readonly ItemBase[];
  /** A tap on a cell opens no item info and goes to `customCallBack`. */
  noInfo?: boolean;
  redFunc?: (itemId: number) => boolean;
  clickType?: E_CompClickType;
  /** Gets the index of the tapped row if `clickType` is `CustomFunc`. */
  customCallBack?: (index: number) => void;
  align_left?: boolean;
  /** Whether the list scrolls by touch. Default: as set in the package. */
  scroll?: boolean | null;
}

/** Makes the list virtual, and keeps the gaps between cells as drawn when the view is scaled. */
export function prepareCells(view: KitComponent, list: KitList): void {
  list.columnGap /= view.scaleX;
  list.rowGap /= view.scaleY;
  list.setVirtual();
}

/** Fills the cells of an item list. */
export class ItemRows {
  #data: ItemRowsData = {};
  #rows: readonly Pair[] = [];

  constructor(
    view: KitComponent,
    private readonly list: KitList,
  ) {
    list.itemRenderer = (index, cell) => this.#render(index, cell as UIComItem);
    list.onClickItem((cell) => this.#click(cell));
    prepareCells(view, list);
  }

  /** Returns the number of rows. */
  show(data: ItemRowsData): number {
    this.#data = data;
    const { list } = this;
    if (data.align_left) list.align = 'left';
    this.#rows = toPairs(data.items, data.itemBases);
    list.numItems = this.#rows.length;
    if (list.scroller && typeof data.scroll === 'boolean') list.scroller.touchable = data.scroll;
    return this.#rows.length;
  }

  #render(index: number, cell: UIComItem): void {
    const { noInfo, redFunc } = this.#data;
    const [itemId, itemNum] = this.#rows[index] as Pair;
    cell.setUIData({ itemId, itemNum, noInfo, redFunc });
  }

  #click(cell: KitObject): void {
    const { clickType, customCallBack } = this.#data;
    if (clickType === E_CompClickType.CustomFunc) customCallBack?.(this.list.getItemIndex(cell));
  }
}
