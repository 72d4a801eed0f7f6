import { type AnyView, fm } from '../../framework';
import type { Controller, KitText } from '../../uikit';
import { GameConfig } from '../data/GameConfig';

/** Seconds for a video that renews an offer. Nothing is chosen behind it, but if it is broken off, the battle goes on in the end. */
export const VIDEO = 60;

/** A dialog that shows a countdown. */
type Hurried = AnyView & { readonly ctrl_timeDown: Controller; readonly lbl_timeDown: KitText };

/** Makes the choice for a player with automatic battle on. Counts in real time; each dialog has its own countdown. */
export class CountDown {
  #left = 0;
  #choose: () => void = () => {};

  constructor(private readonly view: Hurried) {}

  /** Restarts the countdown, or hides it if automatic battle is off. `choose` runs at its end. */
  start(choose: () => void, seconds = 10): void {
    const { ctrl_timeDown, lbl_timeDown } = this.view;
    const isOn = GameConfig.instance.OpenAutoHeroMove;
    ctrl_timeDown.selectedIndex = isOn ? 1 : 0;
    if (!isOn) return;
    this.stop();
    this.#left = seconds;
    this.#choose = choose;
    lbl_timeDown.setVar('v', seconds);
    this.view.schedule(this.#tick, 1);
  }

  stop(): void {
    this.view.unschedule(this.#tick);
  }

  /** Waits while a request is pending. */
  readonly #tick = (): void => {
    if (fm.uiCtrl.loadingLevel > 0) return;
    this.#left -= 1;
    this.view.lbl_timeDown.setVar('v', this.#left);
    if (this.#left > 0) return;
    this.stop();
    this.#choose();
  };
}
