import { UI_ComItemListBag } from '../../../auto/Common/UI_ComItemListBag';
import { bindUI } from '../../../framework';
import { ItemRows, type ItemRowsData } from '../ItemRows';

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
  }
}
