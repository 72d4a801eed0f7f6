import { UI_TalenTotalItem1 } from '../../../auto/Hero/UI_TalenTotalItem1';
import { bindUI, UI } from '../../../framework';

/** An attribute, and how much the talents add to it. */
@bindUI()
export class UITalenTotalItem1 extends UI_TalenTotalItem1 {
  declare uiData: { strs: [name: string, value: string] };

  override dataChanged(): void {
    const [name, value] = this.uiData.strs;
    UI.setVar1(this.lbl_attr, name);
    UI.setVar1(this.lbl_value, value);
  }
}
