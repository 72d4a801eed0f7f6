import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_MissionRewardBox1 } from '../../../auto/Mission/UI_MissionRewardBox1';
import type { RewardBase } from '../../../auto/messages';
import { bindUI, UI } from '../../../framework';
import { showChest } from '../../Main/showChest';

/** A chest with the number of points that it needs. */
@bindUI()
export class UIMissionRewardBox1 extends UI_MissionRewardBox1 {
  declare uiData: { info: RewardBase; clickCb: () => void };

  override dataChanged(): void {
    const { Status, Pos } = this.uiData.info;
    this.ctrl_state.selectedIndex = Status;
    UI.setVar1(this.lbl_need, Pos);
  }

  tap_btn_get(): void {
    // The page is still loading.
    if (!this.uiData) return;
    const { info, clickCb } = this.uiData;
    if (info.Status === E_RewardStatus.Claimable) clickCb();
    else if (info.Status === E_RewardStatus.NotReached) showChest(this, info);
  }
}
