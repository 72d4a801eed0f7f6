import { UI_EquipItem } from '../../../auto/Common/UI_EquipItem';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { E_CompClickType } from '../../shared/E_Common';

export interface EquipCell {
  equipInfo: UserEquip;
  /** Enhancement shown on the cell. Default: that of the piece's slot. */
  enhanceLv?: number;
  /** Marks a piece that is stronger than the worn one. */
  showBetter?: boolean;
  /** Whether it is stronger. The guide finds it by this. */
  isBetter?: boolean;
  index?: number;
  clickType?: E_CompClickType;
  /** Gets `index` if `clickType` is `CustomFunc`. */
  customCallBack?: (index: number) => void;
}

@bindUI()
export class UIEquipItem extends UI_EquipItem {
  declare uiData: EquipCell;

  override dataChanged(): void {
    const { equipInfo, enhanceLv, showBetter } = this.uiData;
    const row = Cfg.get('Equipment', equipInfo.ConfId);
    UI.setVar1(this.lbl_stage, row?.Stage ?? '');
    this.comp_item.setUIData({ itemId: equipInfo.ConfId, noInfo: true });
    // Slots begin at level 1, which counts as 0.
    const enhanced = enhanceLv ?? fm.equipCtrl.getEquipEnhanceLvById(equipInfo.ConfId).Level - 1;
    this.ctrl_enhance.selectedIndex = enhanced > 0 ? 1 : 0;
    this.ctrl_better.selectedIndex = showBetter && fm.equipCtrl.isBetter(equipInfo) ? 1 : 0;
  }

  tap_btn_img(): void {
    const { clickType, customCallBack, index = 0 } = this.uiData;
    if (clickType === E_CompClickType.CustomFunc) customCallBack?.(index);
  }
}
