import type { ItemBase } from '../../auto/messages';
import { fm, type View } from '../../framework';
import type { Controller, KitList } from '../../uikit';
import { E_ItemCtrl } from '../Item/E_Item';
import { type Cost, isPaid } from './cost';

/** A price in one of two forms. */
export interface CostRowsData {
  items?: readonly (readonly [itemId: number, count: number])[];
  /** Tells how many there are where both are given. */
  needs?: readonly ItemBase[];
  isDark?: boolean | number;
}

type CostList = View & { readonly uiData: CostRowsData | undefined; readonly ctrl_enough: Controller; readonly list_cost: KitList };

/** The cells of a price. They follow the bag, and `ctrl_enough` of the list tells whether all of them can be paid. */
export class CostRows {
  readonly #view: CostList;

  constructor(view: CostList) {
    this.#view = view;
    view.list_cost.itemRenderer = (index, cell) => this.#render(index, cell as View);
    view.onEmitter(fm.itemCtrl, E_ItemCtrl.ItemChanged, () => this.show());
  }

  show(): void {
    const { uiData, ctrl_enough, list_cost } = this.#view;
    if (!uiData) return;
    ctrl_enough.selectedIndex = 1;
    list_cost.numItems = (uiData.needs ?? uiData.items ?? []).length;
  }

  #render(index: number, cell: View): void {
    const { items, needs, isDark } = this.#view.uiData ?? {};
    const base = needs?.[index];
    const [itemId, need] = items?.[index] ?? [base?.ItemId ?? 0, base?.ItemCount ?? 0];
    const cost: Cost = { itemId, need };
    cell.setUIData({ ...cost, dark: isDark ? 1 : 0 });
    if (!isPaid(cost)) this.#view.ctrl_enough.selectedIndex = 0;
  }
}
