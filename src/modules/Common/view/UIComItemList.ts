import { UI_ComItemList } from '../../../auto/Common/UI_ComItemList';
import { bindUI } from '../../../framework';
import type { KitList } from '../../../uikit';
import { ItemRows, type ItemRowsData } from '../ItemRows';

/** A row or a grid of items. */
@bindUI()
export class UIComItemList extends UI_ComItemList {
  declare uiData: ItemRowsData & { vert_align?: KitList['valign'] };
  #rows!: ItemRows;

  override onCreate(): void {
    this.#rows = new ItemRows(this, this.list_item);
  }

  override dataChanged(): void {
    if (this.uiData.vert_align) this.list_item.valign = this.uiData.vert_align;
    this.#rows.show(this.uiData);
  }
}
