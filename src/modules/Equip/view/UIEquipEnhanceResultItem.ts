import { UI_EquipEnhanceResultItem } from '../../../auto/Equip/UI_EquipEnhanceResultItem';
import { bindUI, fm, UI } from '../../../framework';

/** A slot with its levels before and after it was enhanced. */
@bindUI()
export class UIEquipEnhanceResultItem extends UI_EquipEnhanceResultItem {
  declare uiData: { type: number; from: number; to: number };

  override dataChanged(): void {
    const { type, from, to } = this.uiData;
    const equipInfo = fm.equipCtrl.getWearingEquipInfo(type);
    if (equipInfo) {
      this.comp_equip.setUIData({ equipInfo, enhanceLv: from });
      this.comp_equip2.setUIData({ equipInfo, enhanceLv: to });
    }
    UI.setVar1(this.lbl_from, from);
    UI.setVar1(this.lbl_to, to);
  }
}
