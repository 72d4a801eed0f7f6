import { UI_ItemQuality } from '../../../auto/Common/UI_ItemQuality';
import { bindUI } from '../../../framework';

/** The frame of an item in the colour of its quality. */
@bindUI()
export class UIItemQuality extends UI_ItemQuality {
  declare uiData: { quality?: number } | undefined;

  override dataChanged(): void {
    this.ctrl_qual.selectedIndex = this.uiData?.quality || 1;
  }
}
