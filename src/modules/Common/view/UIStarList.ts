import { UI_StarList } from '../../../auto/Common/UI_StarList';
import { bindUI } from '../../../framework';

/** Stars whose look the package draws for each count. */
@bindUI()
export class UIStarList extends UI_StarList {
  declare uiData: { star: number; isDark?: number };

  override dataChanged(): void {
    const { star, isDark } = this.uiData;
    // What is not owned has −1.
    this.ctrl_star.selectedIndex = Math.max(0, star);
    if (isDark) this.ctrl_dark.selectedIndex = isDark;
  }
}
