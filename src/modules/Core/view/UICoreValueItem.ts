import { UI_CoreValueItem } from '../../../auto/Pet/UI_CoreValueItem';
import { bindUI, UI } from '../../../framework';
import { fixNum } from '../coreValues';

/** A value of a core, now and at the next level. */
@bindUI()
export class UICoreValueItem extends UI_CoreValueItem {
  declare uiData: { type: number; name: string; val: number; valAdd: number };

  override dataChanged(): void {
    const { type, name, val, valAdd } = this.uiData;
    UI.setVar1(this.lbl_name, name);
    UI.setVar1(this.lbl_val, fixNum(val));
    UI.setVar1(this.lbl_add, fixNum(val + valAdd));
    this.ctrl_add.selectedIndex = valAdd ? 1 : 0;
    this.ctrl_type.selectedIndex = type;
  }
}
