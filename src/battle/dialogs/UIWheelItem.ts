import { UI_WheelItem } from '../../auto/GameDlgs/UI_WheelItem';
import { bindUI } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { Card } from '../contracts';

/** A card on the wheel. */
@bindUI()
export class UIWheelItem extends UI_WheelItem {
  declare uiData: { skill: Card };

  override dataChanged(): void {
    this.icon_skill.url = RemoteUtil.getSkillIcon(this.uiData.skill.Icon);
  }
}
