import { Component } from '../core/Component';
import { clamp } from '../core/clamp';
import type { Sprite } from './Sprite';

/** Shows a progress by filling a sprite. */
export class ProgressBar extends Component {
  #bar: Sprite | null = null;
  #progress = 0;

  get bar(): Sprite | null {
    return this.#bar;
  }

  set bar(bar: Sprite | null) {
    this.#bar = bar;
    if (!bar) return;
    bar.fillMethod ??= 'horizontal';
    bar.fillRange = this.#progress;
  }

  /** 0 to 1. */
  get progress(): number {
    return this.#progress;
  }

  set progress(progress: number) {
    this.#progress = clamp(progress || 0, 0, 1);
    if (this.#bar) this.#bar.fillRange = this.#progress;
  }
}
