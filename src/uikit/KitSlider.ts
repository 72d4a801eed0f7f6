import type { FingerEvent } from '../engine';
import { KitProgress } from './KitProgress';
import { Listeners } from './Listeners';

/** Distance in units from the bar within which a finger still moves it. Bars are thinner than fingertips. */
const REACH = 20;

/** A bar whose value is set by touch, on its child "grip" or anywhere on the bar. */
export class KitSlider extends KitProgress {
  /** If true, values are rounded. */
  wholeNumbers = true;
  readonly #changed = new Listeners<KitSlider>();

  /** Called after each change of the value, also by code. */
  onChanged(handler: (slider: KitSlider) => void, receiver?: unknown): void {
    this.#changed.add(handler, receiver);
  }

  override get value(): number {
    return super.value;
  }

  override set value(value: number) {
    const wanted = Math.min(Math.max(this.wholeNumbers ? Math.round(value) : value, this.min), Math.max(this.min, this.max));
    if (wanted === super.value) return;
    super.value = wanted;
    this.#changed.emit(this);
  }

  override get max(): number {
    return super.max;
  }

  /** A value above the new maximum is lowered to it. */
  override set max(max: number) {
    super.max = max;
    if (this.value > max) this.value = max;
  }

  override built(): void {
    super.built();
    const { touches } = this.node;
    touches.on('touchstart', this.#slide, this);
    touches.on('touchmove', this.#slide, this);
  }

  override hits(x: number, y: number): boolean {
    return this.node.covers(x, y, REACH);
  }

  protected override refresh(): void {
    super.refresh();
    const grip = this.gC('grip');
    if (grip) grip.x = this.#start + this.#length * this.share - (grip.anchored ? 0 : grip.width / 2);
  }

  /** Left end of the bar, and its length when full. */
  get #start(): number {
    return this.gC('bar')?.box.left ?? 0;
  }

  get #length(): number {
    return this.width - 2 * this.#start;
  }

  #slide(event: FingerEvent): void {
    const { x, y } = event.location;
    const at = this.node.fromWorld(x, y, { x: 0, y: 0 }).x;
    // Lists around the slider do not scroll.
    event.stop();
    if (this.#length > 0) this.value = this.min + ((at - this.#start) / this.#length) * (this.max - this.min);
  }
}
