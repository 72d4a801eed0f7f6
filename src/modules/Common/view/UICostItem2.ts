import { UI_CostItem2 } from '../../../auto/Common/UI_CostItem2';
import { bindUI } from '../../../framework';
import { type Cost, showCost } from '../cost';

/** A part of a price, in a line on a coloured background. */
@bindUI()
export class UICostItem2 extends UI_CostItem2 {
  declare uiData: Cost;

  override dataChanged(): void {
    showCost(this, this.uiData, this.lbl_cost);
  }
}
