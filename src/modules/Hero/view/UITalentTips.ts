import { UI_TalentTips } from '../../../auto/Hero/UI_TalentTips';
import { bindUI } from '../../../framework';

/** Points to a big talent further down that the player can pay. */
@bindUI()
export class UITalentTips extends UI_TalentTips {
  declare uiData: { id: number };

  override dataChanged(): void {
    this.talent_big.setUIData({ id: this.uiData.id, big: 1, unlock: 0, red: true });
  }
}
