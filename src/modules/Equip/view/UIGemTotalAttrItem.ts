import { UI_GemTotalAttrItem } from '../../../auto/Equip/UI_GemTotalAttrItem';
import { bindUI, UI } from '../../../framework';

/** A line about what some gems do together. */
@bindUI()
export class UIGemTotalAttrItem extends UI_GemTotalAttrItem {
  declare uiData: { text: string };

  override dataChanged(): void {
    UI.setVar1(this.lbl_desc, this.uiData.text);
  }
}
