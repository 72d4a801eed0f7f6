import type { ListChild } from './format';

export interface FlowRules {
  layout: ListChild['layout'];
  rowGap: number;
  columnGap: number;
  /** Cells in a line; 0: as many as fit. */
  perLine: number;
  /** Available room for the cells. */
  width: number;
  height: number;
}

/** Computes the places of a list's cells. Cells may differ in size. */
export class Flow {
  readonly widths: number[] = [];
  readonly heights: number[] = [];
  readonly xs: number[] = [];
  readonly ys: number[] = [];
  /** Size of all cells together. */
  width = 0;
  height = 0;

  /** New cells take this size until they are measured. */
  resize(count: number, width: number, height: number): void {
    for (let i = this.widths.length; i < count; i++) {
      this.widths[i] = width;
      this.heights[i] = height;
    }
    this.widths.length = count;
    this.heights.length = count;
  }

  /** Returns whether the size has changed. */
  setSize(index: number, width: number, height: number): boolean {
    if (this.widths[index] === width && this.heights[index] === height) return false;
    this.widths[index] = width;
    this.heights[index] = height;
    return true;
  }

  arrange(rules: FlowRules): void {
    const across = rules.layout === 'row' || rules.layout === 'wrap';
    // The code is written for one direction. For the other one x and y are exchanged.
    const [lengths, depths, starts, tops] = across
      ? [this.widths, this.heights, this.xs, this.ys]
      : [this.heights, this.widths, this.ys, this.xs];
    const [gap, lineGap, room] = across ? [rules.columnGap, rules.rowGap, rules.width] : [rules.rowGap, rules.columnGap, rules.height];
    const wraps = rules.layout === 'wrap' || rules.layout === 'wrap-down';
    const count = lengths.length;
    let at = 0;
    let top = 0;
    let depth = 0;
    let inLine = 0;
    let longest = 0;
    for (let i = 0; i < count; i++) {
      const length = lengths[i] as number;
      const full = rules.perLine > 0 ? inLine >= rules.perLine : at + length > room + 0.5;
      if (wraps && inLine > 0 && full) {
        top += depth + lineGap;
        at = 0;
        depth = 0;
        inLine = 0;
      }
      starts[i] = at;
      tops[i] = top;
      longest = Math.max(longest, at + length);
      at += length + gap;
      depth = Math.max(depth, depths[i] as number);
      inLine += 1;
    }
    starts.length = count;
    tops.length = count;
    this.width = across ? longest : top + depth;
    this.height = across ? top + depth : longest;
  }

  /** First and last cell that touch a rectangle. If there is none, the last index is lower than the first. */
  between(left: number, top: number, right: number, bottom: number): [number, number] {
    const { xs, ys, widths, heights } = this;
    let first = -1;
    let last = -2;
    for (let i = 0; i < xs.length; i++) {
      const x = xs[i] as number;
      const y = ys[i] as number;
      if (x >= right || y >= bottom || x + (widths[i] as number) <= left || y + (heights[i] as number) <= top) continue;
      if (first < 0) first = i;
      last = i;
    }
    return [first, last];
  }
}
