import { UI_EquipDecomposeItem } from '../../../auto/Equip/UI_EquipDecomposeItem';
import type { UserEquip } from '../../../auto/messages';
import { bindUI } from '../../../framework';

/** A piece that can be decomposed. */
@bindUI()
export class UIEquipDecomposeItem extends UI_EquipDecomposeItem {
  declare uiData: { equipInfo: UserEquip; selected: boolean };

  override dataChanged(): void {
    const { equipInfo, selected } = this.uiData;
    this.ctrl_select.selectedIndex = selected ? 1 : 0;
    this.comp_equip.setUIData({ equipInfo, enhanceLv: 0, showBetter: true });
  }
}
