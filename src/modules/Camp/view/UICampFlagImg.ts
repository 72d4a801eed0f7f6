import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_CampFlagImg } from '../../../auto/Camp/UI_CampFlagImg';
import { bindUI } from '../../../framework';
import { flagPicture } from '../flags';

@bindUI()
export class UICampFlagImg extends UI_CampFlagImg {
  declare uiData: { flag: number };

  override dataChanged(): void {
    this.img_flag.url = flagPicture('ui_union_flag_logo_', this.uiData.flag, E_GlobalConfigKey.CampFlagNum);
  }
}
