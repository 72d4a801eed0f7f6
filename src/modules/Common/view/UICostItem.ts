import { UI_CostItem } from '../../../auto/Common/UI_CostItem';
import { bindUI, Cfg } from '../../../framework';
import { type Cost, showCost } from '../cost';

/** A part of a price, as a cell. */
@bindUI()
export class UICostItem extends UI_CostItem {
  declare uiData: Cost & { dark?: number };

  override dataChanged(): void {
    const { itemId, dark = 0 } = this.uiData;
    showCost(this, this.uiData, this.lbl_cost, this.lbl_cost2);
    this.item_quality.setUIData({ quality: Cfg.get('Item', itemId)?.Quality });
    this.ctrl_dark.selectedIndex = dark;
  }
}
