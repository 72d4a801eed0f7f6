import { UI_ActFlipProgressItem } from '../../../auto/ActFlip/UI_ActFlipProgressItem';
import type { FlipCardTarget } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';

/** A reward for so many turned cards. */
@bindUI()
export class UIActFlipProgressItem extends UI_ActFlipProgressItem {
  /** `last`: 1 for the reward that all look forward to. */
  declare uiData: { info: FlipCardTarget; actId: string; last: number };

  override dataChanged(): void {
    const { info, last } = this.uiData;
    const [reward] = info.Reward;
    UI.setVar1(this.lbl_num, info.Value);
    if (reward) this.comp_item.setUIData({ itemId: reward.ItemId, itemNum: reward.ItemCount, state: info.Status });
    this.ctrl_state.selectedIndex = info.Status;
    this.ctrl_last.selectedIndex = last;
  }

  /** Claims all that wait. */
  tap_btn_get(): void {
    fm.actFlipCtrl.CS_FlipCard_StageGet(this.uiData.actId);
  }
}
