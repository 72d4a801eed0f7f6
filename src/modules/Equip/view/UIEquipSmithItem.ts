import { UI_EquipSmithItem } from '../../../auto/Equip/UI_EquipSmithItem';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { R_HeroSmithEnhanceRed, R_HeroSmithRefineRed } from '../equipReds';
import { slotOf } from '../sockets';

/** A slot in the smith's list. A red dot shows that the slot can be enhanced or promoted. */
@bindUI()
export class UIEquipSmithItem extends UI_EquipSmithItem {
  /** `type` is the tab: 0 enhance, 1 promote. */
  declare uiData: { equipInfo: UserEquip; selected: boolean; type: number };

  override dataChanged(): void {
    const { equipInfo, selected, type } = this.uiData;
    this.ctrl_selected.selectedIndex = selected ? 1 : 0;
    this.comp_equip.visible = this.lbl_lv.visible = Boolean(equipInfo);
    this.red.visible = false;
    if (!equipInfo) return;
    const slot = slotOf(equipInfo.ConfId);
    this.comp_equip.setUIData({ equipInfo, enhanceLv: 0 });
    UI.setVar1(this.lbl_lv, fm.equipCtrl.getEquipEnhanceLvById(equipInfo.ConfId).Level - 1);
    this.red.visible = (type ? R_HeroSmithRefineRed : R_HeroSmithEnhanceRed).hasRed(slot);
  }
}
