import { UI_GachaMachine } from '../../../auto/Draw2/UI_GachaMachine';
import { bindUI, fm } from '../../../framework';
import { E_MachineType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';

/** The capsule machine. A light shows the quality of what was drawn. "ani_end" in the animation ends the draw. */
@bindUI()
export class UIGachaMachine extends UI_GachaMachine {
  declare uiData: { type: number; group: E_MachineType; quality?: number };

  override onCreate(): void {
    const { Pet } = E_MachineType;
    this.ani_show.setHook('ani_end', () => fm.uiCtrl.emit(this.uiData.group === Pet ? E_UICtrl.GachaAnimEnd2 : E_UICtrl.GachaAnimEnd3));
  }

  override dataChanged(): void {
    const { type, quality = 0 } = this.uiData;
    this.ctrl_type.selectedIndex = this.head.ctrl_type.selectedIndex = type;
    this.ctrl_qual.selectedIndex = this.light.ctrl_qual.selectedIndex = quality;
  }

  play(): void {
    this.ani_show.play();
    this.head.ani_show.play();
  }
}
