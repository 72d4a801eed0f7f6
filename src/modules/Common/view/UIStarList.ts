import { UI_StarList } from '../../../auto/Common/UI_StarList';
import { bindUI } from '../../../framework';

/** Stars whose look the package draws for each count. */
@bindUI()
export class UIStarList extends UI_StarList {
  declare uiData: { star: number; isDark?: number };

  override dataChanged(): void {
    const { star, isDark } = this.uiData;
    this.ctrl_star.selectedIndex = star;
    if (isDark) this.ctrl_dark.selectedIndex = isDark;
  }
}
