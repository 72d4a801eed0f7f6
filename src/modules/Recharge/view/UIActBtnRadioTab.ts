import { E_ItemId } from '../../../../content/vocabulary';
import { UI_ActBtnRadioTab } from '../../../auto/Recharge/UI_ActBtnRadioTab';
import { bindUI } from '../../../framework';

/** A tab with an amount of diamonds. */
@bindUI()
export class UIActBtnRadioTab extends UI_ActBtnRadioTab {
  override onCreate(): void {
    this.item_icon.setUIData({ itemId: E_ItemId.Diamond, noInfo: true });
  }
}
