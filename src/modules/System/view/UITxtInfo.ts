import { UI_TxtInfo } from '../../../auto/System/UI_TxtInfo';
import { bindUI } from '../../../framework';

/** A text with colours and links, as high as it needs. */
@bindUI()
export class UITxtInfo extends UI_TxtInfo {
  declare uiData: { info: string };

  override dataChanged(): void {
    this.title.text = this.uiData.info;
    this.height = this.title.height;
  }
}
