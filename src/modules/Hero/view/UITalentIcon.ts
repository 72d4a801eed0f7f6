import { UI_TalentIcon } from '../../../auto/Hero/UI_TalentIcon';
import { bindUI } from '../../../framework';
import { showTalent, type TalentIconData } from '../talentIcon';

/** A talent's icon without a function. */
@bindUI()
export class UITalentIcon extends UI_TalentIcon {
  declare uiData: TalentIconData;

  override dataChanged(): void {
    showTalent(this);
  }
}
