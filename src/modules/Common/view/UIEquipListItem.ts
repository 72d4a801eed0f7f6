import { UI_EquipListItem } from '../../../auto/Common/UI_EquipListItem';
import { bindUI, fm } from '../../../framework';
import type { EquipCell } from './UIEquipItem';

/** A piece of equipment in the bag. New ones are marked. */
@bindUI()
export class UIEquipListItem extends UI_EquipListItem {
  declare uiData: EquipCell;

  override dataChanged(): void {
    this.comp_equip.setUIData(this.uiData);
    this.ctrl_new.selectedIndex = fm.equipCtrl.showingNewEquip.includes(this.uiData.equipInfo.Ulid) ? 1 : 0;
  }
}
