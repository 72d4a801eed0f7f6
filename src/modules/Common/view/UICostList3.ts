import { UI_CostList3 } from '../../../auto/Common/UI_CostList3';
import { bindUI } from '../../../framework';
import { CostRows, type CostRowsData } from '../CostRows';

/** A price in a line on cream, as wide as its parts. */
@bindUI()
export class UICostList3 extends UI_CostList3 {
  declare uiData: CostRowsData;
  #rows!: CostRows;

  override onCreate(): void {
    this.#rows = new CostRows(this);
  }

  override dataChanged(): void {
    this.#rows.show();
  }
}
