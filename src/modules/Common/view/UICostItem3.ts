import { UI_CostItem3 } from '../../../auto/Common/UI_CostItem3';
import { bindUI } from '../../../framework';
import { type Cost, showCost } from '../cost';

/** A part of a price, in a line on a cream background. */
@bindUI()
export class UICostItem3 extends UI_CostItem3 {
  declare uiData: Cost;

  override dataChanged(): void {
    showCost(this, this.uiData, this.lbl_cost);
  }
}
