import { clamp } from '../engine';
import { KitComponent } from './KitComponent';
import { KitImage } from './KitImage';
import { KitLoader } from './KitLoader';
import { KitText } from './KitText';
import { outdate } from './layout';

/** A progress bar. Its child "bar" is filled or stretched by the value; a template named "title" gets v, v1 and percent. */
export class KitProgress extends KitComponent {
  #min = 0;
  #max = 100;
  #value = 0;
  /** Part of the width that the full bar leaves free. */
  #inset = 0;

  get min(): number {
    return this.#min;
  }

  set min(min: number) {
    this.#min = min;
    this.refresh();
  }

  get max(): number {
    return this.#max;
  }

  set max(max: number) {
    this.#max = max;
    this.refresh();
  }

  get value(): number {
    return this.#value;
  }

  set value(value: number) {
    this.#value = value;
    this.refresh();
  }

  /** Share of the way from `min` to `max`, 0 to 1. */
  get share(): number {
    const length = this.#max - this.#min;
    return length > 0 ? clamp((this.#value - this.#min) / length || 0, 0, 1) : 0;
  }

  protected refresh(): void {
    const bar = this.gC('bar');
    if ((bar instanceof KitImage || bar instanceof KitLoader) && bar.fillMethod) bar.fillAmount = this.share;
    else if (bar) bar.width = (this.width - this.#inset) * this.share;
    const title = this.gC('title');
    if (title instanceof KitText && title.isTemplate)
      title.setVars({ v: this.#value, v1: this.#max, percent: Math.round(this.share * 100) });
  }

  override built(): void {
    const bar = this.gC('bar');
    if (bar) this.#inset = this.width - bar.width;
    this.refresh();
  }

  /** Runs after the children have followed a new size. */
  measure(): void {
    this.refresh();
  }

  protected override resized(): void {
    super.resized();
    outdate(this);
  }
}
