import { E_ItemType } from '../../../content/enums';
import type { ItemBase } from '../../auto/messages';
import { BaseCtrl, bindCtrl, Cfg, fm } from '../../framework';
import { E_ItemCtrl, E_ItemId } from './E_Item';

declare module '../../framework' {
  interface Facade {
    itemCtrl: ItemCtrl;
  }
}

/** Equipment and gems are single things with ids of their own; virtual items are never owned. */
const uncounted = new Set<number>([E_ItemType.Virtual, E_ItemType.Rune, E_ItemType.Equipment]);

/** The player's bag: how many of each item there are. */
@bindCtrl()
export class ItemCtrl extends BaseCtrl {
  static override CLS_NAME = 'itemCtrl';

  readonly itemMap = new Map<number, number>();

  /** Takes over new totals. */
  setItems(items: readonly ItemBase[]): void {
    for (const { ItemId, ItemCount } of items) {
      const row = Cfg.get('Item', ItemId, true);
      if (row && !uncounted.has(row.Type)) {
        if (ItemCount) this.itemMap.set(ItemId, ItemCount);
        else this.itemMap.delete(ItemId);
      }
      this.emit(E_ItemCtrl.ItemChanged, ItemId);
    }
    this.emit(E_ItemCtrl.BagRefresh);
  }

  getItemNum(itemId: number): number {
    return itemId === E_ItemId.Energy ? fm.canteenCtrl.getPowerInfo().cur : (this.itemMap.get(itemId) ?? 0);
  }

  /** Whether the player owns the cost so many times over. */
  checkComsume(consume: readonly ItemBase[], multi = 1): boolean {
    return consume.every(({ ItemId, ItemCount }) => this.getItemNum(ItemId) >= ItemCount * multi);
  }
}
