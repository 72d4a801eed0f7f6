import { UI_BtnCostBig3 } from '../../../auto/Common/UI_BtnCostBig3';
import { bindUI } from '../../../framework';
import { type Price, showPrice } from '../price';

/** A big button with the picture of its price before both lines. */
@bindUI()
export class UIBtnCostBig3 extends UI_BtnCostBig3 {
  declare uiData: Price;

  override dataChanged(): void {
    showPrice(this, this.uiData);
  }
}
