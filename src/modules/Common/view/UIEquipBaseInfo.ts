import { UI_EquipBaseInfo } from '../../../auto/Common/UI_EquipBaseInfo';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, Cfg, fm, UI } from '../../../framework';

/** A piece of equipment with its quality, stage and level. */
@bindUI()
export class UIEquipBaseInfo extends UI_EquipBaseInfo {
  /** `enhanceLv`: default is the level of the piece's slot. */
  declare uiData: { equipInfo: UserEquip; enhanceLv?: number };

  override dataChanged(): void {
    const { equipInfo, enhanceLv } = this.uiData;
    const row = Cfg.get('Equipment', equipInfo.ConfId);
    this.ctrl_qual.selectedIndex = row?.Quality ?? 0;
    UI.setVar1(this.lbl_stage, row?.Stage ?? '');
    // Slots begin at level 1, which is shown as 0.
    UI.setVar1(this.lbl_lv, enhanceLv ?? Math.max(0, fm.equipCtrl.getEquipEnhanceLvById(equipInfo.ConfId).Level - 1));
    this.comp_equip.setUIData({ equipInfo });
  }
}
