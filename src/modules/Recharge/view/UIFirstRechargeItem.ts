import type { UI_RewardItem } from '../../../auto/Common/UI_RewardItem';
import type { DayReward } from '../../../auto/messages';
import { UI_FirstRechargeItem } from '../../../auto/Recharge/UI_FirstRechargeItem';
import { bindUI, fm, Str, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';

/** A day of the first recharge. Its width depends on the number of rewards. */
@bindUI()
export class UIFirstRechargeItem extends UI_FirstRechargeItem {
  declare uiData: { reward: DayReward; id: number };
  /** Width of the card without the list of rewards. */
  widthOffset = 0;

  override onCreate(): void {
    this.widthOffset = this.width - this.list_reward.width * this.list_reward.scaleX;
    this.list_reward.fitContent = true;
  }

  override dataChanged(): void {
    const { Days, Status, Reward } = this.uiData.reward;
    UI.setVar1(this.lbl_day, Str.num2Chinese(Days));
    this.ctrl_state.selectedIndex = Status;
    this.list_reward.numItems = Reward.length;
    this.list_reward.measure();
    this.width = this.list_reward.width * this.list_reward.scaleX + this.widthOffset;
  }

  render_list_reward(index: number, cell: UI_RewardItem): void {
    const { Reward, Status } = this.uiData.reward;
    showItem(cell, Reward[index], { state: Status });
  }

  tap_btn_reward(): void {
    fm.rechargeCtrl.CS_Activity_FirstRechargeReward(this.uiData.id);
  }
}
