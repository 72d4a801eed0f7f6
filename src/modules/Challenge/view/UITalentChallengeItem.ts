import { UI_TalentChallengeItem } from '../../../auto/Challenge/UI_TalentChallengeItem';
import { bindUI } from '../../../framework';
import type { UIRewardFirstItem } from '../../Common/view/UIRewardFirstItem';
import { type FloorData, talentLadder } from '../ladders';
import { showFloor, showFloorReward } from '../showFloor';

/** A floor of the talent challenge. */
@bindUI()
export class UITalentChallengeItem extends UI_TalentChallengeItem {
  declare uiData: FloorData;

  override dataChanged(): void {
    showFloor(this, this.uiData);
  }

  render_list_reward(index: number, cell: UIRewardFirstItem): void {
    showFloorReward(cell, this.uiData, index);
  }

  tap_btn_start(): void {
    talentLadder.fight();
  }

  tap_btn_mopUp(): void {
    talentLadder.sweep();
  }

  /** Comes in after so many seconds. */
  slide(delay: number): void {
    this.alpha = 0;
    this.anim_show.play(null, 1, delay);
  }
}
