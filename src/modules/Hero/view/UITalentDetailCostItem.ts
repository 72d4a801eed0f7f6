import { UI_TalentDetailCostItem } from '../../../auto/Hero/UI_TalentDetailCostItem';
import { bindUI, fm } from '../../../framework';
import { showCost } from '../../Common/cost';
import { E_ItemCtrl } from '../../Item/E_Item';

/** An item that a talent costs. */
@bindUI()
export class UITalentDetailCostItem extends UI_TalentDetailCostItem {
  declare uiData: { itemId: number; cnt: number };

  override onCreate(): void {
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, () => {
      if (this.uiData) this.dataChanged();
    });
  }

  override dataChanged(): void {
    const { itemId, cnt } = this.uiData;
    showCost(this, { itemId, need: cnt }, this.lbl_cost);
  }
}
