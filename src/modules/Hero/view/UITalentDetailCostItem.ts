import { UI_TalentDetailCostItem } from '../../../auto/Hero/UI_TalentDetailCostItem';
import { bindUI, fm, UI } from '../../../framework';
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
    const owned = fm.itemCtrl.getItemNum(itemId);
    this.ctrl_enough.selectedIndex = owned >= cnt ? 1 : 0;
    this.item_icon.setUIData({ itemId });
    UI.setVars(this.lbl_cost, { v: owned, v1: cnt });
  }
}
