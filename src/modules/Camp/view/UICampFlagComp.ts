import { UI_CampFlagComp } from '../../../auto/Camp/UI_CampFlagComp';
import { bindUI } from '../../../framework';

/** A guild's flag: an emblem on a background. */
@bindUI()
export class UICampFlagComp extends UI_CampFlagComp {
  declare uiData: { id: number; bgId: number };

  override dataChanged(): void {
    this.img_bg.setUIData({ flag2: this.uiData.bgId });
    this.img_flag.setUIData({ flag: this.uiData.id });
  }
}
