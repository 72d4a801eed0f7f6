import { UI_BtnCostBig2 } from '../../../auto/Common/UI_BtnCostBig2';
import { bindUI } from '../../../framework';
import { type Price, showPrice } from '../price';

/** A button with its price beside the title. */
@bindUI()
export class UIBtnCostBig2 extends UI_BtnCostBig2 {
  declare uiData: Price;

  override dataChanged(): void {
    showPrice(this, this.uiData);
  }
}
