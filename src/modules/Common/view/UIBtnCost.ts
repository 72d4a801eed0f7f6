import { UI_BtnCost } from '../../../auto/Common/UI_BtnCost';
import { bindUI, UI } from '../../../framework';
import type { Price } from '../price';

/** A button with its price. */
@bindUI()
export class UIBtnCost extends UI_BtnCost {
  declare uiData: Price;

  override dataChanged(): void {
    const { itemId, need } = this.uiData;
    this.item_icon.setUIData({ itemId, noInfo: true });
    UI.setVar1(this.lbl_cost, need);
  }
}
