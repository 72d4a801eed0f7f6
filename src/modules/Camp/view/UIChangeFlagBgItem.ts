import { UI_ChangeFlagBgItem } from '../../../auto/Camp/UI_ChangeFlagBgItem';
import { bindUI } from '../../../framework';

/** A background to choose for the flag. */
@bindUI()
export class UIChangeFlagBgItem extends UI_ChangeFlagBgItem {
  declare uiData: { id: number; isSelected: boolean; isUse: boolean };

  override dataChanged(): void {
    const { id, isSelected, isUse } = this.uiData;
    this.camp_flag.setUIData({ flag2: id });
    this.ctrl_selected.selectedIndex = isSelected ? 1 : 0;
    this.ctrl_use.selectedIndex = isUse ? 1 : 0;
  }
}
