import { UI_NoticeGruopItem } from '../../../auto/System/UI_NoticeGruopItem';
import { bindUI, UI } from '../../../framework';

/** The title of a notice. */
@bindUI()
export class UINoticeGruopItem extends UI_NoticeGruopItem {
  declare uiData: { title: string; selected: boolean };

  override dataChanged(): void {
    UI.setVar1(this.lbl_name, this.uiData.title);
    this.ctrl_select.selectedIndex = this.uiData.selected ? 1 : 0;
  }
}
