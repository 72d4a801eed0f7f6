import { UI_BtnCostBig } from '../../../auto/Common/UI_BtnCostBig';
import { bindUI } from '../../../framework';
import { type Price, showPrice } from '../price';

/** A big button with its price below the title. */
@bindUI()
export class UIBtnCostBig extends UI_BtnCostBig {
  declare uiData: Price;

  override dataChanged(): void {
    showPrice(this, this.uiData);
  }
}
