import { UI_EquipSet } from '../../../auto/Equip/UI_EquipSet';
import { bindUI, fm, UI } from '../../../framework';
import { E_EquipCtrl } from '../E_Equip';

/** The badge of the suit: its lowest stage in the colour of its lowest quality. */
@bindUI()
export class UIEquipSet extends UI_EquipSet {
  override onCreate(): void {
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.MinSQ, this.refreshUI);
    this.refreshUI();
  }

  refreshUI(): void {
    const { minQ, minS } = fm.equipCtrl;
    this.ctrl_qua.selectedIndex = minQ;
    UI.setVar1(this.lbl_stage, minS);
  }
}
