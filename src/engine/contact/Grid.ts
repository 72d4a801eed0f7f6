import { groupCount, partnerBits } from './groups';

const ROWS = 64;
const MIN_ROW_HEIGHT = 48;

/**
 * Colliders sorted into rows across the field and, within a row, by group. Rows are enough: the field is narrow,
 * and things spread along its length.
 */
export class Grid {
  /** First entry of each row and group, −1 for none. */
  readonly #heads = new Int32Array(ROWS * groupCount);
  /** For each row the groups that stand in it, as bits. */
  readonly #groups = new Int32Array(ROWS);
  /** For each entry the next one of its row and group, and the collider it stands for. */
  #next = new Int32Array(1024);
  #items = new Int32Array(1024);
  #count = 0;
  #bottom = 0;
  #height = MIN_ROW_HEIGHT;

  /** Empties the grid and lays its rows over a stretch of the world. */
  reset(bottom: number, top: number): void {
    this.#heads.fill(-1);
    this.#groups.fill(0);
    this.#count = 0;
    this.#bottom = bottom;
    this.#height = Math.max(MIN_ROW_HEIGHT, (top - bottom) / (ROWS - 1));
  }

  row(y: number): number {
    return Math.floor((y - this.#bottom) / this.#height);
  }

  add(row: number, group: number, item: number): void {
    if (this.#count === this.#next.length) this.#grow();
    const entry = this.#count++;
    const head = row * groupCount + group;
    this.#items[entry] = item;
    this.#next[entry] = this.#heads[head] as number;
    this.#heads[head] = entry;
    this.#groups[row] = (this.#groups[row] as number) | (1 << group);
  }

  /** Whether anything in the row may meet the group. */
  holds(row: number, group: number): boolean {
    return ((this.#groups[row] as number) & (partnerBits[group] as number)) !== 0;
  }

  first(row: number, group: number): number {
    return this.#heads[row * groupCount + group] as number;
  }

  after(entry: number): number {
    return this.#next[entry] as number;
  }

  item(entry: number): number {
    return this.#items[entry] as number;
  }

  #grow(): void {
    const bigger = (old: Int32Array): Int32Array<ArrayBuffer> => {
      const array = new Int32Array(old.length * 2);
      array.set(old);
      return array;
    };
    this.#next = bigger(this.#next);
    this.#items = bigger(this.#items);
  }
}
