import { UI_EquipAttr1 } from '../../../auto/Equip/UI_EquipAttr1';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { AttrUtil } from '../../Hero/AttrUtil';

/** Attack of a piece compared with the worn one. */
export enum Better {
  Same,
  Higher,
  Lower,
}

/** The attributes of a piece. The component is as high as its lines. */
@bindUI()
export class UIEquipAttr1 extends UI_EquipAttr1 {
  /** `hideEnhance` leaves out the attack that the slot's enhancement adds. */
  declare uiData: { equipInfo: UserEquip; hideEnhance?: boolean; better?: Better };

  override dataChanged(): void {
    const { equipInfo, hideEnhance, better } = this.uiData;
    const { ConfId, Atk, ExtraAttr } = equipInfo;
    const slot = fm.equipCtrl.getEquipEnhanceLvById(ConfId);
    const enhanced = !hideEnhance && slot.Level > 1;
    this.ctrl_enhance.selectedIndex = enhanced ? 1 : 0;
    UI.setVar1(this.lbl_base, Atk);
    if (enhanced) UI.setVar1(this.lbl_enhance, slot.Atk);
    this.ctrl_attr_cnt.selectedIndex = ExtraAttr.length;
    const names = [this.lbl_attr_type_1, this.lbl_attr_type_2, this.lbl_attr_type_3];
    const values = [this.lbl_attr_1, this.lbl_attr_2, this.lbl_attr_3];
    for (const [i, { Type, Value }] of ExtraAttr.entries()) {
      UI.setVar1(names[i], AttrUtil.getLemmaTypeName(Type) ?? '');
      UI.setVar1(values[i], AttrUtil.getLemmaValue(Type, Value));
    }
    const end = ExtraAttr.length ? this.ref2 : this.ref1;
    this.height = end.y + end.height;
    if (better !== undefined) this.ctrl_better.selectedIndex = better;
  }
}
