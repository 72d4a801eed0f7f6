import { UI_TalenTotalItem2 } from '../../../auto/Hero/UI_TalenTotalItem2';
import { bindUI, UI } from '../../../framework';

@bindUI()
export class UITalenTotalItem2 extends UI_TalenTotalItem2 {
  declare uiData: { str: string };

  override dataChanged(): void {
    UI.setVar1(this.lbl_desc, this.uiData.str);
  }
}
