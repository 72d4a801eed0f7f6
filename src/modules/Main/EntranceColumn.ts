import type { UI_ActEntrance } from '../../auto/Main/UI_ActEntrance';
import type { UI_btn_fold } from '../../auto/Main/UI_btn_fold';
import { stopTweens, tween } from '../../engine';
import type { KitImage, KitList } from '../../uikit';
import type { Entrance } from '../Activity/ActUtil';

const ROW = 88;
const GAP = 5;
/** Rows that are seen at once: half a row tells that there are more. */
const LEN_MAX = 5.5;
/** Fewer need no folding. */
const FEW = 2;

/** A column of entrances at the side of the home page. It can be folded to its first one. */
export class EntranceColumn {
  readonly #list: KitList;
  readonly #fold: UI_btn_fold;
  readonly #panel: KitImage;
  readonly #all: () => readonly Entrance[];
  #entries: readonly Entrance[] = [];
  /** Folded to the first entrance. */
  collaps = false;
  /** From the first fold on the height runs to its new value. */
  need_collaps_ani = false;

  constructor(list: KitList, fold: UI_btn_fold, panel: KitImage, all: () => readonly Entrance[]) {
    this.#list = list;
    this.#fold = fold;
    this.#panel = panel;
    this.#all = all;
  }

  /** Shows the entrances that are open now. */
  refresh(): void {
    this.#entries = this.#all().filter((entry) => entry.hasEntry());
    const { length } = this.#entries;
    const list = this.#list;
    const many = length > FEW;
    this.#fold.visible = many;
    this.#panel.visible = many;
    const rows = Math.min(length, this.collaps ? 1 : LEN_MAX);
    const height = rows ? ROW * rows + GAP * (rows - 1) : 0;
    list.numItems = length;
    stopTweens(list);
    const end = (): void => {
      if (this.collaps) list.numItems = Math.min(length, 1);
    };
    if (this.need_collaps_ani) tween(list).to(0.2, { height }, 'quadOut').call(end).start();
    else {
      list.height = height;
      end();
    }
  }

  unfold(): void {
    if (this.collaps) this.toggle();
  }

  toggle(): void {
    this.collaps = !this.collaps;
    this.need_collaps_ani = true;
    this.#fold.ctrl_type.selectedIndex = this.collaps ? 1 : 0;
    this.refresh();
  }

  render(index: number, cell: UI_ActEntrance): void {
    const info = this.#entries[index];
    if (info) cell.setUIData({ info, Group: info.Group });
  }
}
