import type { ItemBase } from '../../auto/messages';
import { fm, type View } from '../../framework';
import type { Controller, KitList } from '../../uikit';
import { E_ItemCtrl } from '../Item/E_Item';
import { type Cost, isPaid } from './cost';
import { type Pair, toPairs } from './pairs';

/** A price in one of two forms. */
export interface CostRowsData {
  items?: readonly Pair[];
  needs?: readonly ItemBase[];
  isDark?: boolean | number;
}

type CostList = View & { readonly uiData: CostRowsData | undefined; readonly ctrl_enough: Controller; readonly list_cost: KitList };

/** The cells of a price. They follow the bag, and `ctrl_enough` of the list tells whether all of them can be paid. */
export class CostRows {
  readonly #view: CostList;
  #rows: readonly Pair[] = [];

  constructor(view: CostList) {
    this.#view = view;
    view.list_cost.itemRenderer = (index, cell) => this.#render(index, cell as View);
    view.onEmitter(fm.itemCtrl, E_ItemCtrl.ItemChanged, () => this.show());
  }

  show(): void {
    const { uiData, ctrl_enough, list_cost } = this.#view;
    if (!uiData) return;
    ctrl_enough.selectedIndex = 1;
    this.#rows = toPairs(uiData.items, uiData.needs);
    list_cost.numItems = this.#rows.length;
  }

  #render(index: number, cell: View): void {
    const [itemId, need] = this.#rows[index] as Pair;
    const cost: Cost = { itemId, need };
    cell.setUIData({ ...cost, dark: this.#view.uiData?.isDark ? 1 : 0 });
    if (!isPaid(cost)) this.#view.ctrl_enough.selectedIndex = 0;
  }
}
