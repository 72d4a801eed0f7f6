import { UI_TalentChallengeItem } from '../../../auto/Challenge/UI_TalentChallengeItem';
import { bindUI } from '../../../framework';
import type { FloorData } from '../ladders';
import { showFloor } from '../showFloor';

/** A floor of the talent challenge. */
@bindUI()
export class UITalentChallengeItem extends UI_TalentChallengeItem {
  declare uiData: FloorData;

  override dataChanged(): void {
    showFloor(this, this.uiData);
  }
}
