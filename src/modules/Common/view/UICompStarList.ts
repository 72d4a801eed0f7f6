import { UI_CompStarList } from '../../../auto/Common/UI_CompStarList';
import { bindUI } from '../../../framework';
import type { UICompStar } from './UICompStar';

const STARS = 5;

/** Five stars, some of them lit. */
@bindUI()
export class UICompStarList extends UI_CompStarList {
  /** `of` is the id of the owner. New stars of the same owner are animated. */
  declare uiData: { star: number; of?: number };
  #shown: { star: number; of?: number } = { star: 0 };
  #from = 0;

  override dataChanged(): void {
    const { star, of } = this.uiData;
    this.#from = of !== undefined && of === this.#shown.of ? this.#shown.star : star;
    this.#shown = this.uiData;
    this.list_star.numItems = STARS;
  }

  render_list_star(index: number, cell: UICompStar): void {
    const { star } = this.uiData;
    cell.setUIData({ unlock: star > index });
    if (this.#from <= index && index < star) cell.land.play();
  }
}
