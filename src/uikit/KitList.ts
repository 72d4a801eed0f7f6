import { attempt, roomBefore } from '../engine';
import { acknowledge, type ClickEvent } from './ClickEvent';
import { Flow } from './Flow';
import type { ListChild } from './format';
import { KitButton } from './KitButton';
import { KitComponent } from './KitComponent';
import type { KitObject } from './KitObject';
import { KitPackage } from './KitPackage';
import { Listeners } from './Listeners';
import { outdate, settle, withLayout } from './layout';
import type { Box } from './Ties';

/**
 * Shows one cell for each item. A plain list has them all as its children; a virtual one has only as many as
 * can be seen and gives them other items while it is scrolled.
 */
export class KitList extends KitComponent {
  /** Address of the cells for which `itemProvider` gives none. */
  cell = '';
  itemRenderer: ((index: number, cell: KitObject) => void) | null = null;
  itemProvider: ((index: number) => string) | null = null;
  selection: NonNullable<ListChild['selection']> = 'single';
  /** Scrolls to a tapped cell that is partly hidden. */
  revealsTapped = true;
  #layout: ListChild['layout'] = 'column';
  #rowGap = 0;
  #columnGap = 0;
  #perLine = 0;
  #align: NonNullable<ListChild['align']> = 'left';
  #valign: NonNullable<ListChild['valign']> = 'top';
  #fitContent = false;
  #margin: [number, number, number, number] = [0, 0, 0, 0];
  #virtual = false;
  #count = 0;
  /** Item index of each cell in a virtual list. */
  readonly #shown = new Map<KitObject, number>();
  readonly #flow = new Flow();
  readonly #spare: KitObject[] = [];
  readonly #chosen = new Set<number>();
  /** True while the list itself changes its cells. */
  #busy = false;
  /** True if a layout was requested while the list was busy. */
  #stale = false;
  readonly #clicked = new Listeners<KitObject>();

  // ---- items ----

  /** Creates cells only for visible items from now on. Existing items are kept. */
  setVirtual(): void {
    if (this.#virtual) return;
    const count = this.children.length;
    for (const cell of [...this.children]) this.#putAway(cell);
    this.#virtual = true;
    if (count) this.numItems = count;
  }

  get numItems(): number {
    return this.#virtual ? this.#count : this.children.length;
  }

  /** Renders every visible cell before it returns, even if the number has not changed. */
  set numItems(count: number) {
    if (this.isDisposed) return;
    settle();
    for (const index of this.#chosen) if (index >= count) this.#chosen.delete(index);
    if (this.#virtual) {
      this.#count = count;
      const size = KitPackage.sizeOf(this.itemProvider && count ? this.itemProvider(0) : this.cell);
      this.#flow.resize(count, size.width, size.height);
      this.#arrange();
      this.#fill(true);
    } else {
      this.#busy = true;
      while (this.children.length > count) this.#putAway(this.children.at(-1) as KitObject);
      for (let i = 0; i < count; i++) {
        const address = this.#addressOf(i);
        const old = this.children[i];
        if (old && (!address || !(old instanceof KitComponent) || old.address === address)) continue;
        if (old) this.#putAway(old);
        this.addChildAt(this.#take(address), i);
      }
      for (let i = 0; i < count; i++) this.#render(i, this.children[i] as KitObject);
      this.#busy = false;
      outdate(this);
    }
  }

  /** Renders the visible cells again. */
  refresh(): void {
    const count = this.numItems;
    this.numItems = count;
  }

  /** Index of the item that a child shows. */
  childIndexToItemIndex(index: number): number {
    return this.#virtual ? (this.#shown.get(this.children[index] as KitObject) ?? -1) : index;
  }

  /** −1 if the item has no cell now. */
  itemIndexToChildIndex(index: number): number {
    if (!this.#virtual) return index < this.children.length ? index : -1;
    return this.children.findIndex((cell) => this.#shown.get(cell) === index);
  }

  /** Index of the item that a cell shows. */
  getItemIndex(cell: KitObject): number {
    return this.childIndexToItemIndex(this.getChildIndex(cell));
  }

  // ---- taps and selection ----

  /** Called with the cell that was tapped. */
  onClickItem(handler: (cell: KitObject) => void, receiver?: unknown): void {
    this.#clicked.add(handler, receiver);
  }

  /** Called for taps between and beside the cells. */
  onClickGap(handler: () => void): void {
    this.onClick(({ target }) => {
      if (target === this) handler();
    });
  }

  /** Index of the first selected item, or −1. Setting it does not count as a click. */
  get selectedIndex(): number {
    return this.#chosen.size ? Math.min(...this.#chosen) : -1;
  }

  set selectedIndex(index: number) {
    this.#chosen.clear();
    if (index >= 0) this.#chosen.add(index);
    this.#markCells();
  }

  setSelected(index: number, selected: boolean): void {
    if (selected) this.#chosen.add(index);
    else this.#chosen.delete(index);
    this.#markCells();
  }

  protected override clicked(event: ClickEvent): void {
    let cell: KitObject | null = event.target;
    while (cell && cell.parent !== this) cell = cell.parent;
    if (!cell) return;
    const index = this.getItemIndex(cell);
    if (this.selection === 'single') this.selectedIndex = index;
    else if (this.selection === 'multiple') this.setSelected(index, !this.#chosen.has(index));
    acknowledge(event);
    if (this.revealsTapped && this.scroller?.touchable) this.scrollToItem(index, true);
    this.#clicked.emit(cell);
  }

  /** Cells that can be selected show whether they are. */
  #mark(index: number, cell: KitObject): void {
    if (this.selection !== 'none' && cell instanceof KitButton && cell.mode !== 'push') cell.selected = this.#chosen.has(index);
  }

  #markCells(): void {
    this.children.forEach((cell, child) => {
      this.#mark(this.childIndexToItemIndex(child), cell);
    });
  }

  // ---- arrangement ----

  get layout(): ListChild['layout'] {
    return this.#layout;
  }

  set layout(layout: ListChild['layout']) {
    this.#layout = layout;
    outdate(this);
  }

  get rowGap(): number {
    return this.#rowGap;
  }

  set rowGap(gap: number) {
    this.#rowGap = gap;
    outdate(this);
  }

  get columnGap(): number {
    return this.#columnGap;
  }

  set columnGap(gap: number) {
    this.#columnGap = gap;
    outdate(this);
  }

  /** Cells in a line of a wrapping list; 0: as many as fit. */
  get perLine(): number {
    return this.#perLine;
  }

  set perLine(count: number) {
    this.#perLine = count;
    outdate(this);
  }

  /** Alignment of the cells when they do not fill the list. */
  get align(): NonNullable<ListChild['align']> {
    return this.#align;
  }

  set align(align: NonNullable<ListChild['align']>) {
    this.#align = align;
    outdate(this);
  }

  get valign(): NonNullable<ListChild['valign']> {
    return this.#valign;
  }

  set valign(valign: NonNullable<ListChild['valign']>) {
    this.#valign = valign;
    outdate(this);
  }

  /** If true, the list is as long as its cells. */
  get fitContent(): boolean {
    return this.#fitContent;
  }

  set fitContent(fit: boolean) {
    this.#fitContent = fit;
    outdate(this);
  }

  /** Free room at the left, top, right and bottom. */
  get margin(): [number, number, number, number] {
    return this.#margin;
  }

  set margin(margin: [number, number, number, number]) {
    this.#margin = margin;
    outdate(this);
  }

  /** Moves an item into view; with `first` to the beginning of the view. */
  scrollToItem(index: number, animated = false, first = false): void {
    settle();
    const { xs, ys, widths, heights } = this.#flow;
    if (!this.scroller || xs[index] === undefined) return;
    const [left, top] = this.#corner();
    const [x, y] = [left + (xs[index] as number), top + (ys[index] as number)];
    // Cells at the start keep the margin before them.
    const startX = xs[index] ? x : 0;
    const startY = ys[index] ? y : 0;
    const endX = x + (widths[index] as number);
    const endY = y + (heights[index] as number);
    this.scroller.scrollToBox(startX, startY, endX - startX, endY - startY, animated, first);
  }

  /** Measures the cells, and places them. */
  measure(): void {
    if (this.#busy) {
      this.#stale = true;
      return;
    }
    if (this.#virtual) {
      for (const [cell, index] of this.#shown) this.#measureCell(index, cell);
      this.#arrange();
      this.#fill(false);
      this.#place();
      return;
    }
    this.#flow.resize(this.children.length, 0, 0);
    this.children.forEach((cell, index) => {
      this.#flow.setSize(index, cell.width * cell.scaleX, cell.height * cell.scaleY);
    });
    this.#arrange();
    this.#place();
  }

  #arrange(): void {
    const [left, top, right, bottom] = this.#margin;
    this.#flow.arrange({
      layout: this.#layout,
      rowGap: this.#rowGap,
      columnGap: this.#columnGap,
      perLine: this.#perLine,
      width: this.width - left - right,
      height: this.height - top - bottom,
    });
    const width = this.#flow.width + left + right;
    const height = this.#flow.height + top + bottom;
    if (this.#fitContent) {
      this.#busy = true;
      const down = this.#layout === 'column' || this.#layout === 'wrap';
      if (down) this.grow(this.width, height, 0, roomBefore[this.#valign]);
      else this.grow(width, this.height, roomBefore[this.#align], 0);
      this.#busy = false;
    }
    this.scroller?.setContentSize(width, height);
  }

  /** Place of the first cell. */
  #corner(): [number, number] {
    const [left, top, right, bottom] = this.#margin;
    const spareX = Math.max(0, this.width - left - right - this.#flow.width);
    const spareY = Math.max(0, this.height - top - bottom - this.#flow.height);
    return [left + spareX * roomBefore[this.#align], top + spareY * roomBefore[this.#valign]];
  }

  #place(): void {
    const [left, top] = this.#corner();
    const { xs, ys } = this.#flow;
    this.#busy = true;
    this.children.forEach((cell, child) => {
      const index = this.childIndexToItemIndex(child);
      const { box } = cell;
      // The corner counts, also for a cell with its pivot in the middle.
      cell.setPosition(cell.x + left + (xs[index] ?? 0) - box.left, cell.y + top + (ys[index] ?? 0) - box.top);
    });
    this.#busy = false;
  }

  // ---- virtual cells ----

  /** Gives every visible item a cell. With `all`, items that have one already are rendered again, too. */
  #fill(all: boolean): void {
    withLayout(() => this.#fillView(all));
    if (this.#stale) outdate(this);
    this.#stale = false;
  }

  #fillView(all: boolean): void {
    const [from, to] = this.#range();
    const free: KitObject[] = [];
    const cells = new Map<number, KitObject>();
    for (const [cell, index] of this.#shown) {
      if (index >= from && index <= to) cells.set(index, cell);
      else free.push(cell);
    }
    if (!all && !free.length && cells.size === to - from + 1) return;
    this.#busy = true;
    let resized = false;
    for (let index = from; index <= to; index++) {
      const address = this.#addressOf(index);
      let cell = cells.get(index);
      const fits = (c: KitObject): boolean => !address || (c instanceof KitComponent && c.address === address);
      const fresh = !cell || !fits(cell);
      if (cell && fresh) free.push(cell);
      if (!cell || fresh) {
        const reused = free.findIndex(fits);
        cell = reused >= 0 ? (free.splice(reused, 1)[0] as KitObject) : this.addChild(this.#take(address));
        this.#shown.set(cell, index);
      }
      if (all || fresh) this.#render(index, cell);
      resized = this.#measureCell(index, cell) || resized;
    }
    for (const cell of free) this.#putAway(cell);
    this.children.sort((a, b) => (this.#shown.get(a) ?? 0) - (this.#shown.get(b) ?? 0));
    this.#busy = false;
    if (resized) this.#arrange();
    this.#place();
    if (resized) this.#fillView(false);
  }

  /** When a cell before the view turns out longer than assumed, the scroll position follows, so that the view does not jump. */
  #measureCell(index: number, cell: KitObject): boolean {
    const flow = this.#flow;
    const width = cell.width * cell.scaleX;
    const height = cell.height * cell.scaleY;
    const byWidth = width - (flow.widths[index] as number);
    const byHeight = height - (flow.heights[index] as number);
    if (!flow.setSize(index, width, height)) return false;
    const { scroller } = this;
    if (this.#layout === 'column' && scroller && (flow.ys[index] as number) < scroller.y) scroller.compensate(0, byHeight);
    if (this.#layout === 'row' && scroller && (flow.xs[index] as number) < scroller.x) scroller.compensate(byWidth, 0);
    return true;
  }

  /** Visible items, and enough neighbours to use all existing cells: scrolling neither creates nor removes cells. */
  #range(): [number, number] {
    const { scroller } = this;
    if (!this.#count) return [0, -1];
    if (!scroller) return [0, this.#count - 1];
    const [left, top] = this.#corner();
    const x = scroller.x - left;
    const y = scroller.y - top;
    const [first, last] = this.#flow.between(x, y, x + this.width, y + this.height);
    const needed = Math.min(this.#count, Math.max(last - first + 1, this.#shown.size, 1));
    const from = Math.max(0, Math.min(first, this.#count - needed));
    return [from, from + needed - 1];
  }

  #render(index: number, cell: KitObject): void {
    this.#mark(index, cell);
    attempt(`cell ${index} of "${this.name}"`, () => this.itemRenderer?.(index, cell));
  }

  #addressOf(index: number): string {
    return KitPackage.normalize(this.itemProvider?.(index) || this.cell);
  }

  #take(address: string): KitObject {
    const spare = this.#spare.findIndex((cell) => cell instanceof KitComponent && cell.address === address);
    if (spare >= 0) return this.#spare.splice(spare, 1)[0] as KitObject;
    return KitPackage.createByUrl(address) ?? new KitComponent();
  }

  #putAway(cell: KitObject): void {
    this.#shown.delete(cell);
    this.removeChild(cell);
    this.#spare.push(cell);
  }

  // ---- called by the kit ----

  override scrolled(): void {
    if (this.#virtual && !this.#busy) this.#fill(false);
  }

  override childMoved(_cell: KitObject, by: Box): void {
    if (!this.#busy && (by.width || by.height)) outdate(this);
  }

  override childrenChanged(): void {
    if (!this.#busy) outdate(this);
  }

  protected override resized(): void {
    super.resized();
    if (!this.#busy) outdate(this);
  }

  override dispose(): void {
    super.dispose();
    for (const cell of this.#spare.splice(0)) cell.dispose();
  }
}
