import { UI_ComItemListBag } from '../../../auto/Common/UI_ComItemListBag';
import { bindUI } from '../../../framework';
import { ItemRows, type ItemRowsData } from '../ItemRows';

/** Smallest visible share of the last row. Less would look like a fault, and is hidden. */
const LEAST = 0.4;

/** A grid of items, with a message when it is empty. */
@bindUI()
export class UIComItemListBag extends UI_ComItemListBag {
  declare uiData: ItemRowsData;
  #rows!: ItemRows;

  override onCreate(): void {
    this.#rows = new ItemRows(this, this.list_item);
  }

  override dataChanged(): void {
    this.lbl_empty.visible = this.#rows.show(this.uiData) === 0;
    const list = this.list_item;
    // The red dots of the first row stand in the margin.
    const [, margin] = list.margin;
    const height = this.height - margin;
    const row = (list.children[0]?.height ?? height) + list.rowGap;
    const whole = Math.floor((height + list.rowGap) / row) * row - list.rowGap;
    list.height = margin + (height - whole < LEAST * row ? whole : height);
  }
}
