import type { ItemBase } from '../../auto/messages';
import { type Extensible, fm, type View } from '../../framework';
import type { Controller, KitList } from '../../uikit';
import { E_ItemCtrl } from '../Item/E_Item';
import { type Cost, isPaid } from './cost';
import { type Pair, toPairs } from './pairs';

interface CostList extends View {
  ctrl_enough: Controller;
  list_cost: KitList;
}

/** Makes a component show a price as cells that follow the bag. `ctrl_enough` shows whether the player can pay all of it. */
export function asCostList<Base extends Extensible<CostList>>(Base: Base) {
  return class extends Base {
    /** The price as `items` or as `needs`. */
    declare uiData: { items?: readonly Pair[]; needs?: readonly ItemBase[]; isDark?: boolean | number };
    #rows: readonly Pair[] = [];

    override onCreate(): void {
      this.onEmitter(fm.itemCtrl, E_ItemCtrl.ItemChanged, () => {
        if (this.uiData) this.dataChanged();
      });
    }

    override dataChanged(): void {
      const { items, needs } = this.uiData;
      this.ctrl_enough.selectedIndex = 1;
      this.#rows = toPairs(items, needs);
      this.list_cost.numItems = this.#rows.length;
    }

    render_list_cost(index: number, cell: View): void {
      const [itemId, need] = this.#rows[index] as Pair;
      const cost: Cost = { itemId, need };
      cell.setUIData({ ...cost, dark: this.uiData.isDark ? 1 : 0 });
      if (!isPaid(cost)) this.ctrl_enough.selectedIndex = 0;
    }
  };
}
