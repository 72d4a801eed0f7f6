import { UI_CompHeader } from '../../../auto/Common/UI_CompHeader';
import { bindUI } from '../../../framework';

/** The head of a page, with the player's resources. */
@bindUI()
export class UICompHeader extends UI_CompHeader {
  declare uiData: { topRes: number[] };

  override dataChanged(): void {
    this.topResCom.setUIData({ itemIds: this.uiData.topRes });
  }
}
