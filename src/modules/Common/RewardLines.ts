import { soundMgr } from '../../framework';
import type { KitList, KitObject } from '../../uikit';
import { E_AudioKey } from '../shared/E_Common';

const MOST = 5;

/** Cells per line, chosen so that the last line is about as full as the others. */
export const evenLine = (count: number): number => Math.ceil(count / Math.ceil(count / MOST)) || MOST;

/** Rewards in even lines. The frame shrinks to their height, so that heading and hints stay close. */
export class RewardLines {
  readonly #most: number;

  constructor(
    private readonly list: KitList,
    tapGap: () => void,
    private readonly frame: KitObject = list,
  ) {
    this.#most = frame.height;
    list.onClickGap(tapGap);
    list.setVirtual();
  }

  show(count: number): void {
    const { list } = this;
    list.perLine = evenLine(count);
    list.numItems = count;
    this.frame.height = Math.min(this.#most, list.scroller?.contentHeight ?? this.#most);
  }

  /** Scrolls the next reward into view and returns its cell. Undefined while the cell is still below the edge. */
  reveal(index: number): KitObject | undefined {
    const { list } = this;
    soundMgr.playEffect(E_AudioKey.GET_REWARD);
    list.scrollToItem(index, true);
    return list.children[list.itemIndexToChildIndex(index)];
  }
}
