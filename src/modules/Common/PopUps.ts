import type { ItemBase } from '../../auto/messages';
import { stopTweens, tween } from '../../engine';
import { type Extensible, LayerType, soundMgr, UI, type View } from '../../framework';
import type { KitList, KitText, Transition } from '../../uikit';
import { E_AudioKey } from '../shared/E_Common';
import { RewardLines } from './RewardLines';
import type { UIComItem } from './view/UIComItem';

/** An item of a reward dialog. */
export type RewardRow = readonly [itemId: number, count: number, param?: string];

export interface Rewards {
  tip?: string;
  items?: readonly RewardRow[];
  /** Given in place of `items`. */
  itemBases?: readonly ItemBase[];
}

/** Seconds between two cells. */
const STEP = 0.08;

/** The rewards in the list of a dialog, which pop up one after another. */
class PopUps {
  rows: readonly RewardRow[] = [];
  readonly #lines: RewardLines;
  #time = 0;
  /** Index of the next cell to pop up. */
  #next = 0;

  constructor(
    private readonly list: KitList,
    /** Seconds until the first cell comes. */
    private readonly start: number,
    tapGap: () => void,
    /** Whether a tap on a cell goes to the list. Otherwise it opens the item's details. */
    private readonly noInfo = false,
  ) {
    this.#lines = new RewardLines(list, tapGap);
    list.itemRenderer = (index, cell) => this.#render(index, cell as UIComItem);
  }

  show({ items, itemBases = [] }: Rewards): void {
    this.rows = items ?? itemBases.map(({ ItemId, ItemCount }): RewardRow => [ItemId, ItemCount, '']);
    this.#time = this.#next = 0;
    this.#lines.show(this.rows.length);
  }

  update(dt: number): void {
    this.#time += dt;
    while (this.#next < this.rows.length && this.#time >= this.start + STEP * this.#next) this.#popUp(this.#next++);
  }

  /** Shows all remaining cells. False if none were left. */
  hurry(): boolean {
    if (this.#next >= this.rows.length) return false;
    this.#next = this.rows.length;
    soundMgr.playEffect(E_AudioKey.GET_REWARD);
    this.list.refresh();
    return true;
  }

  #render(index: number, cell: UIComItem): void {
    const [itemId, itemNum, param] = this.rows[index] as RewardRow;
    cell.setUIData({ itemId, itemNum, param, noInfo: this.noInfo });
    // Only the picture is animated. The cell has its full size and position from the beginning.
    const { node } = cell;
    stopTweens(node);
    node.opacity = index < this.#next ? 255 : 0;
    node.setScale(1);
  }

  #popUp(index: number): void {
    const node = this.#lines.reveal(index)?.node;
    if (!node) return;
    node.opacity = 0;
    node.setScale(1.5);
    tween(node).to(0.1, { opacity: 255, scaleX: 1, scaleY: 1 }).start();
  }
}

interface RewardDialog extends View {
  list_item: KitList;
  lbl_tip: KitText;
  ani_show: Transition;
}

/** Turns a component into a dialog with rewards that pop up one after another. For `start` and `noInfo` see `PopUps`. */
export function asRewards<Base extends Extensible<RewardDialog>>(Base: Base, start: number, noInfo = false) {
  return class extends Base {
    declare uiData: Rewards;
    override trayName = LayerType.dlg;
    #rewards!: PopUps;

    get rows(): PopUps['rows'] {
      return this.#rewards?.rows ?? [];
    }

    override onCreate(): void {
      this.darken();
      this.ani_show.play();
      this.#rewards = new PopUps(this.list_item, start, () => this.goOn(), noInfo);
    }

    override dataChanged(): void {
      const { tip = '' } = this.uiData;
      this.#rewards.show(this.uiData);
      this.lbl_tip.visible = tip !== '';
      UI.setVar1(this.lbl_tip, tip);
    }

    override onUpdate(dt: number): void {
      this.#rewards.update(dt);
    }

    click_list_item(): void {
      this.close();
    }

    /** The first call shows all remaining rewards, the next one closes the dialog. */
    goOn(): void {
      if (!this.#rewards.hurry()) this.close();
    }
  };
}
