import { Turns } from './Turns';
import type { AnyView } from './View';

/** Views that come on screen one at a time: the next one when the last has closed. */
export class PopupLine {
  /** Keep the order of asking. A view whose turn is none of these has been given up. */
  turns = new Turns();
  readonly #show: (view: AnyView) => unknown;
  #waiting: AnyView[] = [];
  /** The view on screen. */
  top: AnyView | null = null;
  /** The line was checked while its next view was still loading: that one comes on screen as soon as it can. */
  isDue = false;

  constructor(show: (view: AnyView) => unknown) {
    this.#show = show;
  }

  add(view: AnyView): void {
    this.#waiting.push(view);
  }

  /** Shows the next view when there is none. */
  check(): void {
    if (this.top) return;
    const view = this.#waiting.shift();
    this.isDue = !view && this.turns.isWaiting;
    if (!view) return;
    this.top = view;
    this.#show(view);
    // It could not be shown.
    if (view.isDisposed && this.top === view) {
      this.top = null;
      this.check();
    }
  }

  /** Everything was closed: what is left waits for the next check. */
  rest(): void {
    this.top = null;
    this.isDue = false;
  }

  /** Forgets the view on screen and those on their way, and hands over those that wait. */
  clear(): AnyView[] {
    this.rest();
    this.turns = new Turns();
    return this.#waiting.splice(0);
  }
}
