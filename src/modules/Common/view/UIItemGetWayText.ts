import { UI_ItemGetWayText } from '../../../auto/Common/UI_ItemGetWayText';
import { bindUI, UI } from '../../../framework';

/** A line of text among the ways to get an item. */
@bindUI()
export class UIItemGetWayText extends UI_ItemGetWayText {
  declare uiData: { text: string };

  override dataChanged(): void {
    UI.setVar1(this.lbl_desc, this.uiData.text);
  }
}
