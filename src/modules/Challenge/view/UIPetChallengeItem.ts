import { UI_PetChallengeItem } from '../../../auto/Challenge/UI_PetChallengeItem';
import { bindUI } from '../../../framework';
import type { UIRewardFirstItem } from '../../Common/view/UIRewardFirstItem';
import { type FloorData, petLadder } from '../ladders';
import { showFloor, showFloorReward } from '../showFloor';

/** A floor of the pet challenge. */
@bindUI()
export class UIPetChallengeItem extends UI_PetChallengeItem {
  declare uiData: FloorData;

  override dataChanged(): void {
    showFloor(this, this.uiData);
  }

  render_list_reward(index: number, cell: UIRewardFirstItem): void {
    showFloorReward(cell, this.uiData, index);
  }

  tap_btn_start(): void {
    petLadder.fight();
  }

  tap_btn_mopUp(): void {
    petLadder.sweep();
  }

  /** Comes in after so many seconds. */
  slide(delay: number): void {
    this.alpha = 0;
    this.anim_show.play(null, 1, delay);
  }
}
