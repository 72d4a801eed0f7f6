import { UI_EquipEnhanceResultItem } from '../../../auto/Equip/UI_EquipEnhanceResultItem';
import { bindUI, fm, UI } from '../../../framework';

/** A slot with its levels before and after it was enhanced. */
@bindUI()
export class UIEquipEnhanceResultItem extends UI_EquipEnhanceResultItem {
  declare uiData: { type: number; from: number; to: number };

  override dataChanged(): void {
    const { type, from, to } = this.uiData;
    const equipInfo = fm.equipCtrl.getWearingEquipInfo(type);
    // Slots begin at level 1, which is shown as 0.
    if (equipInfo) {
      this.comp_equip.setUIData({ equipInfo, enhanceLv: from - 1 });
      this.comp_equip2.setUIData({ equipInfo, enhanceLv: to - 1 });
    }
    UI.setVar1(this.lbl_from, from - 1);
    UI.setVar1(this.lbl_to, to - 1);
  }
}
