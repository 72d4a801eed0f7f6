import { UI_CostList2 } from '../../../auto/Common/UI_CostList2';
import { bindUI } from '../../../framework';
import { CostRows, type CostRowsData } from '../CostRows';

/** A price in a line on colour. */
@bindUI()
export class UICostList2 extends UI_CostList2 {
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
