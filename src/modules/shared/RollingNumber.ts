import { stopTweens, tween } from '../../engine';

/** A number on the screen that counts up or down to its new value. */
export class RollingNumber {
  readonly #at = { value: 0 };
  readonly #show: (value: number) => void;

  constructor(show: (value: number) => void) {
    this.#show = show;
  }

  get value(): number {
    return this.#at.value;
  }

  /** Sets the value without counting. */
  set value(value: number) {
    stopTweens(this.#at);
    this.#at.value = value;
    this.#show(value);
  }

  roll(value: number): void {
    stopTweens(this.#at);
    const run = tween(this.#at).to(0.5, { value }, 'quadOut');
    run.onStep = () => this.#show(Math.round(this.#at.value));
    run.start();
  }
}
