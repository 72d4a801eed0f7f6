import { UI_GemRefineRollComp } from '../../../auto/Equip/UI_GemRefineRollComp';
import { random, stopTweens, tween } from '../../../engine';
import { bindUI } from '../../../framework';
import type { UIGemRefineRollItem } from './UIGemRefineRollItem';

/** Effects below the gem's own one until the first roll. */
const FILLERS = [3001, 3002];
const ROW = 70;
/** Number of rows that pass in one turn. */
const wheelMax = 3;
const TURN = 360;
/** Degrees per second. */
const SPEED = 1200;
const ACCELERATION = 2000;
/** Number of turns in which the strip slows down. */
const LAST_TURNS = 6;

/** Rolls through effects of a gem and stops at the new one. */
@bindUI()
export class UIGemRefineRollComp extends UI_GemRefineRollComp {
  declare uiData: { targetEntryId: number; fakeEntryIds: readonly number[]; endCb?: () => void };
  inited = false;
  /** The rows with which a roll begins: the gem's effect, then some others. */
  oldArrs: number[] = [];
  list: number[] = [];
  /** Index of the new effect after the rows of `oldArrs`. */
  index = 0;
  readonly #wheel = { degrees: 0 };

  init(entryId: number): void {
    if (this.inited) return;
    this.inited = true;
    this.oldArrs = [entryId, ...FILLERS];
    this.#fill(this.oldArrs);
  }

  override dataChanged(): void {
    const { targetEntryId, fakeEntryIds } = this.uiData;
    const others = [...fakeEntryIds, ...this.oldArrs].filter((id) => id !== targetEntryId).slice(0, 2);
    const place = Math.floor(random() * others.length);
    const cycle = others.toSpliced(place, 0, targetEntryId);
    this.index = place + 1;
    this.#fill([...this.oldArrs, cycle.at(-1) as number, ...cycle, cycle[0] as number]);
  }

  #fill(entries: number[]): void {
    this.list = entries;
    this.list_entry.numItems = entries.length;
    this.#turnTo(0);
  }

  render_list_entry(index: number, row: UIGemRefineRollItem): void {
    row.setUIData({ entryId: this.list[index] });
  }

  #turnTo(degrees: number): void {
    this.#wheel.degrees = degrees;
    // After the first turn the same three rows repeat.
    let at = degrees;
    while (at > 2 * TURN) at -= TURN;
    this.list_entry.y = -(at / TURN) * wheelMax * ROW;
  }

  playRotateAnim(): void {
    const wheel = this.#wheel;
    stopTweens(wheel);
    this.#turnTo(0);
    const { endCb, targetEntryId, fakeEntryIds } = this.uiData;
    const steady = TURN + (TURN / wheelMax) * this.index;
    const spin = tween(wheel)
      .to(Math.sqrt((2 * TURN) / ACCELERATION), { degrees: TURN }, 'quadIn')
      .to(steady / SPEED, { degrees: TURN + steady })
      .to(Math.sqrt((2 * LAST_TURNS * TURN) / (ACCELERATION / LAST_TURNS)), { degrees: TURN + steady + LAST_TURNS * TURN }, 'quadOut')
      .call(() => {
        // The next roll begins with the rows that are in view now.
        this.oldArrs = [targetEntryId, ...fakeEntryIds, ...FILLERS].slice(0, wheelMax);
      })
      .delay(0.5)
      .call(() => endCb?.());
    spin.onStep = () => this.#turnTo(wheel.degrees);
    spin.start();
  }

  override onDispose(): void {
    stopTweens(this.#wheel);
  }
}
