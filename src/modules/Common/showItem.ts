import type { ItemBase } from '../../auto/messages';

interface Cell {
  uiData: unknown;
  setUIData(data: never): void;
}

/** Shows an item of a message in a cell. `more`: further data of the cell. Does nothing without an item. */
export function showItem<C extends Cell>(cell: C, item: ItemBase | undefined, more?: Partial<C['uiData']>): void {
  if (item) cell.setUIData({ itemId: item.ItemId, itemNum: item.ItemCount, ...more } as never);
}
