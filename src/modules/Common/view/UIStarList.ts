import { UI_StarList } from '../../../auto/Common/UI_StarList';
import { bindUI } from '../../../framework';

/** Shows a number of stars, each number drawn by the package. */
@bindUI()
export class UIStarList extends UI_StarList {
  declare uiData: { star: number; isDark?: number };

  override dataChanged(): void {
    const { star, isDark } = this.uiData;
    // The star count is -1 for things that the player does not own.
    this.ctrl_star.selectedIndex = Math.max(0, star);
    if (isDark) this.ctrl_dark.selectedIndex = isDark;
  }
}
