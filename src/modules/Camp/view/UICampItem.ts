import { UI_CampItem } from '../../../auto/Camp/UI_CampItem';
import { bindUI } from '../../../framework';
import type { CampEntrance } from '../entrances';

/** A tile on the guild's screen. */
@bindUI()
export class UICampItem extends UI_CampItem {
  declare uiData: { info: CampEntrance };

  override dataChanged(): void {
    const { info } = this.uiData;
    this.img_bg.url = info.Icon();
    this.onRedVisible(info.redKey, this.red_center);
  }

  tap_img_bg(): void {
    this.uiData.info.clickCallback();
  }
}
