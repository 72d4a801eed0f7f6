import { UI_PetChallengeItem } from '../../../auto/Challenge/UI_PetChallengeItem';
import { bindUI } from '../../../framework';
import type { FloorData } from '../ladders';
import { showFloor } from '../showFloor';

/** A floor of the pet challenge. */
@bindUI()
export class UIPetChallengeItem extends UI_PetChallengeItem {
  declare uiData: FloorData;

  override dataChanged(): void {
    showFloor(this, this.uiData);
  }
}
