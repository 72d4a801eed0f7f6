import { groupCount, partnerBits } from './groups';

const ROWS = 64;
const COLUMNS = 8;
const SMALLEST = 64;

/** Grid over the field. Each cell lists its colliders by group. */
export class Grid {
  /** First entry of each cell and group, −1 for none. */
  readonly #heads = new Int32Array(ROWS * COLUMNS * groupCount);
  /** For each cell the groups in it, as bits. */
  readonly #groups = new Int32Array(ROWS * COLUMNS);
  /** For each entry the next one of the same cell and group, and the place of its collider. */
  #next = new Int32Array(1024);
  #items = new Int32Array(1024);
  #count = 0;
  #left = 0;
  #bottom = 0;
  /** Columns and rows per unit. */
  #across = 1;
  #along = 1;

  /** Empties the grid and lays it over a part of the world. */
  reset(left: number, right: number, bottom: number, top: number): void {
    this.#heads.fill(-1);
    this.#groups.fill(0);
    this.#count = 0;
    this.#left = left;
    this.#bottom = bottom;
    this.#across = 1 / Math.max(SMALLEST, (right - left) / (COLUMNS - 1));
    this.#along = 1 / Math.max(SMALLEST, (top - bottom) / (ROWS - 1));
  }

  column(x: number): number {
    return ((x - this.#left) * this.#across) | 0;
  }

  row(y: number): number {
    return ((y - this.#bottom) * this.#along) | 0;
  }

  cell(column: number, row: number): number {
    return row * COLUMNS + column;
  }

  /** The first cell that two colliders share, given the first cell of each. */
  shared(a: number, b: number): number {
    const row = Math.max(Math.floor(a / COLUMNS), Math.floor(b / COLUMNS));
    return this.cell(Math.max(a % COLUMNS, b % COLUMNS), row);
  }

  add(cell: number, group: number, item: number): void {
    if (this.#count === this.#next.length) this.#grow();
    const entry = this.#count++;
    const head = cell * groupCount + group;
    this.#items[entry] = item;
    this.#next[entry] = this.#heads[head] as number;
    this.#heads[head] = entry;
    this.#groups[cell] = (this.#groups[cell] as number) | (1 << group);
  }

  /** True if the cell holds a group that can touch this one. */
  holds(cell: number, group: number): boolean {
    return ((this.#groups[cell] as number) & (partnerBits[group] as number)) !== 0;
  }

  first(cell: number, group: number): number {
    return this.#heads[cell * groupCount + group] as number;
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
