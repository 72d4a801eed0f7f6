import { UI_CutBladeItem } from '../../../auto/Camp/UI_CutBladeItem';
import type { BargainLog } from '../../../auto/messages';
import { bindUI, UI } from '../../../framework';

/** How much a member has lowered the price of the daily bargain. */
@bindUI()
export class UICutBladeItem extends UI_CutBladeItem {
  declare uiData: { info: BargainLog };

  override dataChanged(): void {
    const { BargainUserName, BargainNum } = this.uiData.info;
    UI.setVar1(this.lbl_name, BargainUserName);
    UI.setVar1(this.lbl_cut, BargainNum);
  }
}
