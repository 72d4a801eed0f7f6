import { UI_ChangeFlagItem } from '../../../auto/Camp/UI_ChangeFlagItem';
import { bindUI } from '../../../framework';

/** An emblem to choose for the flag. */
@bindUI()
export class UIChangeFlagItem extends UI_ChangeFlagItem {
  declare uiData: { id: number; isSelected: boolean; isUse: boolean };

  override dataChanged(): void {
    const { id, isSelected, isUse } = this.uiData;
    this.camp_flag.setUIData({ flag: id });
    this.ctrl_selected.selectedIndex = isSelected ? 1 : 0;
    this.ctrl_use.selectedIndex = isUse ? 1 : 0;
  }
}
