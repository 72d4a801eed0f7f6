import { E_RewardStatus } from '../../../../content/vocabulary';
import type { ActivitySign } from '../../../auto/messages';
import { UI_ActSignInItem } from '../../../auto/Recharge/UI_ActSignInItem';
import { bindUI, Str, UI } from '../../../framework';
import { setPrice } from '../../Common/price';
import { showItem } from '../../Common/showItem';

/** A day of the week with its free and its paid gift. */
@bindUI()
export class UIActSignInItem extends UI_ActSignInItem {
  declare uiData: { info: ActivitySign; isBuy: boolean; signFunc: () => void };

  override dataChanged(): void {
    const { info, isBuy } = this.uiData;
    const { Day, Status, FreeReward, PayReward, Consume } = info;
    UI.setVar1(this.lbl_day, Day === 7 ? '日' : Str.num2Chinese(Day));
    this.ctrl_state.selectedIndex = Status;
    this.ctrl_buy.selectedIndex = isBuy ? 1 : 0;
    const state = Status === E_RewardStatus.Missed ? E_RewardStatus.Claimable : Status;
    showItem(this.comp_item, FreeReward[0], { state });
    showItem(this.comp_item2, PayReward[0], { state: isBuy ? state : 0, lock: isBuy ? 0 : 1 });
    setPrice(this.btn_resign, Consume[0]);
  }

  tap_btn_sign(): void {
    if (this.ctrl_state.selectedIndex === E_RewardStatus.Claimable) this.uiData.signFunc();
  }

  tap_btn_resign(): void {
    this.uiData.signFunc();
  }
}
