import { UI_EquipSuitAttrItem } from '../../../auto/Equip/UI_EquipSuitAttrItem';
import { bindUI, UI } from '../../../framework';

/** An attribute of the suit. */
@bindUI()
export class UIEquipSuitAttrItem extends UI_EquipSuitAttrItem {
  declare uiData: { strs: [name: string, value: string] };

  override dataChanged(): void {
    const [name, value] = this.uiData.strs;
    UI.setVar1(this.lbl_attr, name);
    UI.setVar1(this.lbl_value, value);
  }
}
