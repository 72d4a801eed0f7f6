import { type AnyView, fm } from '../../framework';
import type { KitText } from '../../uikit';

/** Makes the choice for a player with automatic battle on. Counts in real time; each dialog has its own countdown. */
export class CountDown {
  #left = 0;
  #label: KitText | null = null;
  #callback: () => void = () => {};

  constructor(private readonly view: AnyView) {}

  /** Restarts the countdown. */
  start(label: KitText, callback: () => void, seconds = 10): void {
    this.stop();
    this.#left = seconds;
    this.#label = label;
    this.#callback = callback;
    label.setVar('v', seconds);
    this.view.schedule(this.#tick, 1);
  }

  stop(): void {
    this.view.unschedule(this.#tick);
  }

  /** Waits while the player watches a video or a request is pending. */
  readonly #tick = (): void => {
    if (fm.uiCtrl.loadingLevel > 0) return;
    this.#left -= 1;
    this.#label?.setVar('v', this.#left);
    if (this.#left > 0) return;
    this.stop();
    this.#callback();
  };
}
