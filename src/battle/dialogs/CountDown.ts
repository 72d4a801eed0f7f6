import { type AnyView, fm } from '../../framework';
import type { KitText } from '../../uikit';

/** Chooses for a player who lets the battle run by itself. It counts in real time; each dialog has one of its own. */
export class CountDown {
  #left = 0;
  #label: KitText | null = null;
  #callback: () => void = () => {};

  constructor(private readonly view: AnyView) {}

  /** From the beginning, whatever it was counting. */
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

  /** It stands while the player watches a video or waits for the server. */
  readonly #tick = (): void => {
    if (fm.uiCtrl.loadingLevel > 0) return;
    this.#left -= 1;
    this.#label?.setVar('v', this.#left);
    if (this.#left > 0) return;
    this.stop();
    this.#callback();
  };
}
