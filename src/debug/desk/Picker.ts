import type { KitButton, KitCombo } from '../../uikit';

/** Picks one of many entries, by name or with buttons for the previous and the next one. After the last comes the first. */
export class Picker {
  constructor(
    private readonly box: KitCombo,
    pre: KitButton,
    next: KitButton,
    private readonly picked: (index: number) => void,
  ) {
    box.onChanged(({ selectedIndex }) => picked(selectedIndex));
    pre.onClick(() => this.step(-1));
    next.onClick(() => this.step(1));
  }

  get index(): number {
    return this.box.selectedIndex;
  }

  /** Sets the entries and picks the one at `index`. */
  offer(names: readonly string[], index = 0): void {
    this.box.items = names;
    this.pick(index);
  }

  pick(index: number): void {
    this.box.selectedIndex = index;
    this.picked(index);
  }

  step(by: number): void {
    const { length } = this.box.items;
    if (length) this.pick((this.index + by + length) % length);
  }
}
