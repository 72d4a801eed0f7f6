import { UI_Draw2AutoListItem } from '../../../auto/Draw2/UI_Draw2AutoListItem';
import { bindUI } from '../../../framework';

/** The item and the multiple of a draw. */
@bindUI()
export class UIDraw2AutoListItem extends UI_Draw2AutoListItem {
  declare uiData: { itemId: number; itemNum: number; multi?: number };

  override dataChanged(): void {
    this.comp_item.setUIData(this.uiData);
    this.ctrl_multi.selectedIndex = this.uiData.multi ?? 0;
  }
}
