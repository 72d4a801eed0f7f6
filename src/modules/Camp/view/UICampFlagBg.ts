import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_CampFlagBg } from '../../../auto/Camp/UI_CampFlagBg';
import { bindUI } from '../../../framework';
import { flagPicture } from '../flags';

@bindUI()
export class UICampFlagBg extends UI_CampFlagBg {
  declare uiData: { flag2: number };

  override dataChanged(): void {
    this.img_bg.url = flagPicture('ui_union_flag_', this.uiData.flag2, E_GlobalConfigKey.CampFlagBgNum);
  }
}
