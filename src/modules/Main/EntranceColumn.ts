import type { UI_ActEntrance } from '../../auto/Main/UI_ActEntrance';
import type { UI_btn_fold } from '../../auto/Main/UI_btn_fold';
import { stopTweens, tween } from '../../engine';
import type { KitImage, KitList } from '../../uikit';
import type { Entrance } from '../Activity/ActUtil';

const ROW = 88;
const GAP = 5;
/** Most visible rows. The half row shows that the list can be scrolled. */
const LEN_MAX = 5.5;
/** Up to this number of entrances there is no fold button. */
const FEW = 2;

/** A column of entrance buttons at the side of the home page. Folded, it shows the first one only. */
export class EntranceColumn {
  #entries: readonly Entrance[] = [];
  #isFolded = false;
  /** True after the first fold: changes of the height are then animated. */
  #isAnimated = false;

  constructor(
    private readonly list: KitList,
    private readonly fold: UI_btn_fold,
    private readonly panel: KitImage,
    private readonly all: () => readonly Entrance[],
  ) {}

  /** Shows all entrances that are available now. */
  refresh(): void {
    this.#entries = this.all().filter((entry) => entry.hasEntry());
    const { length } = this.#entries;
    const { list } = this;
    this.fold.visible = this.panel.visible = length > FEW;
    const rows = Math.min(length, this.#isFolded ? 1 : LEN_MAX);
    const height = rows ? ROW * rows + GAP * (rows - 1) : 0;
    list.numItems = length;
    stopTweens(list);
    const end = (): void => {
      if (this.#isFolded) list.numItems = Math.min(length, 1);
    };
    if (this.#isAnimated) tween(list).to(0.2, { height }, 'quadOut').call(end).start();
    else {
      list.height = height;
      end();
    }
  }

  unfold(): void {
    if (this.#isFolded) this.toggle();
  }

  toggle(): void {
    this.#isFolded = !this.#isFolded;
    this.#isAnimated = true;
    this.fold.ctrl_type.selectedIndex = this.#isFolded ? 1 : 0;
    this.refresh();
  }

  render(index: number, cell: UI_ActEntrance): void {
    const info = this.#entries[index];
    if (info) cell.setUIData({ info, Group: info.Group });
  }
}
