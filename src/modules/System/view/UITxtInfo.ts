import { UI_TxtInfo } from '../../../auto/System/UI_TxtInfo';
import { bindUI } from '../../../framework';

/** A text with colours and links. The component is as high as the text. */
@bindUI()
export class UITxtInfo extends UI_TxtInfo {
  declare uiData: { info: string };

  override dataChanged(): void {
    this.title.text = this.uiData.info;
    this.height = this.title.height;
  }
}
