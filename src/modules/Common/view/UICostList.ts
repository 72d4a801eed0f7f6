import { UI_CostList } from '../../../auto/Common/UI_CostList';
import { bindUI } from '../../../framework';
import { CostRows, type CostRowsData } from '../CostRows';

/** A price in cells. */
@bindUI()
export class UICostList extends UI_CostList {
  declare uiData: CostRowsData;
  #rows!: CostRows;

  override onCreate(): void {
    this.#rows = new CostRows(this);
    this.list_cost.setVirtual();
  }

  override dataChanged(): void {
    this.#rows.show();
  }
}
