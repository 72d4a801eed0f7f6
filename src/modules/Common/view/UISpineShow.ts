import { UI_SpineShow } from '../../../auto/Common/UI_SpineShow';
import { bindUI } from '../../../framework';

/** A skeleton with a controller page for its kind. */
@bindUI()
export class UISpineShow extends UI_SpineShow {
  declare uiData: { key: string; anim?: string; scale?: number; type?: number };

  override dataChanged(): void {
    const { key, anim = 'idle', scale = 1, type = 0 } = this.uiData;
    this.ctrl_type.selectedIndex = type;
    this.spine.setScale(scale);
    this.spine.setUIData({ key, anim });
  }
}
