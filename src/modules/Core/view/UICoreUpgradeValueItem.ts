import { UI_CoreUpgradeValueItem } from '../../../auto/Pet/UI_CoreUpgradeValueItem';
import { bindUI, UI } from '../../../framework';
import { fixNum } from '../coreValues';

const types: { readonly [name: string]: number } = { 伤害: 0, 射程: 1, 冷却: 2 };

/** A value that has risen with the level. */
@bindUI()
export class UICoreUpgradeValueItem extends UI_CoreUpgradeValueItem {
  declare uiData: { name: string; val: number; valAdd: number };

  override dataChanged(): void {
    const { name, val, valAdd } = this.uiData;
    UI.setVar1(this.lbl_name, name);
    UI.setVar1(this.lbl_val, fixNum(val - valAdd));
    UI.setVar1(this.lbl_add, fixNum(val));
    this.lbl_add.visible = valAdd !== 0;
    this.ctrl_type.selectedIndex = types[name] ?? this.ctrl_type.selectedIndex;
  }
}
