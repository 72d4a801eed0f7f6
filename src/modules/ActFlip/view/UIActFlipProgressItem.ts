import { UI_ActFlipProgressItem } from '../../../auto/ActFlip/UI_ActFlipProgressItem';
import type { FlipCardTarget } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';

/** A target: the reward for a number of turned cards. */
@bindUI()
export class UIActFlipProgressItem extends UI_ActFlipProgressItem {
  /** `last`: 1 for the last target, whose reward is shown apart. */
  declare uiData: { info: FlipCardTarget; actId: string; last: number };

  override dataChanged(): void {
    const { info, last } = this.uiData;
    const [reward] = info.Reward;
    UI.setVar1(this.lbl_num, info.Value);
    showItem(this.comp_item, reward, { state: info.Status });
    this.ctrl_state.selectedIndex = info.Status;
    this.ctrl_last.selectedIndex = last;
  }

  /** Claims every claimable target. */
  tap_btn_get(): void {
    fm.actFlipCtrl.CS_FlipCard_StageGet(this.uiData.actId);
  }
}
