import { UI_SevenDaySignItem } from '../../../auto/Activity/UI_SevenDaySignItem';
import type { UI_RewardItem } from '../../../auto/Common/UI_RewardItem';
import type { WeekSign } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { showReward } from '../showReward';

/** Width and height of a day's card, and of the last day's card. */
const SIZES = [
  [200, 258],
  [630, 232],
] as const;

/** A day of the sign-in. */
@bindUI()
export class UISevenDaySignItem extends UI_SevenDaySignItem {
  declare uiData: { info: WeekSign; isBig: 0 | 1 };

  override dataChanged(): void {
    const { info, isBig } = this.uiData;
    const [width, height] = SIZES[isBig];
    this.setSize(width, height);
    UI.setVar1(this.lbl_day, info.Value);
    this.ctrl_state.selectedIndex = info.Status;
    this.ctrl_type.selectedIndex = isBig;
    this.list_reward.numItems = info.FreeReward.length;
  }

  render_list_reward(index: number, cell: UI_RewardItem): void {
    const { FreeReward, Status } = this.uiData.info;
    showReward(cell, FreeReward[index], Status, true);
  }

  tap_btn_get(): void {
    fm.actCtrl.CS_Activity_WeekSignGet();
  }
}
