import { UI_CompStarList } from '../../../auto/Common/UI_CompStarList';
import { bindUI } from '../../../framework';
import type { UICompStar } from './UICompStar';

const STARS = 5;

/** Five stars, some of them lit. */
@bindUI()
export class UICompStarList extends UI_CompStarList {
  declare uiData: { star: number };

  override dataChanged(): void {
    this.list_star.numItems = STARS;
  }

  render_list_star(index: number, cell: UICompStar): void {
    cell.setUIData({ unlock: this.uiData.star > index });
  }
}
