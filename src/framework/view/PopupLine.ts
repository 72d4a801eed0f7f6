import { Turns } from './Turns';
import type { AnyView } from './View';

/** A queue of views that are shown one at a time. */
export class PopupLine {
  /** Keeps views in the order of the requests. A view whose turn belongs to an earlier `Turns` was cancelled. */
  turns = new Turns();
  readonly #show: (view: AnyView) => unknown;
  #waiting: AnyView[] = [];
  /** The view on screen. */
  top: AnyView | null = null;
  /** True if the line was checked while its next view was still loading: this view appears as soon as it is ready. */
  isDue = false;

  constructor(show: (view: AnyView) => unknown) {
    this.#show = show;
  }

  add(view: AnyView): void {
    this.#waiting.push(view);
  }

  /** Shows the next view if none is on screen. */
  check(): void {
    if (this.top) return;
    const view = this.#waiting.shift();
    this.isDue = !view && this.turns.isWaiting;
    if (!view) return;
    this.top = view;
    this.#show(view);
    // The view could not be shown.
    if (view.isDisposed && this.top === view) {
      this.top = null;
      this.check();
    }
  }

  /** Called when all views are closed. Waiting views stay for the next check. */
  rest(): void {
    this.top = null;
    this.isDue = false;
  }

  /** Forgets the visible view and those that are loading. Returns the waiting views. */
  clear(): AnyView[] {
    this.rest();
    this.turns = new Turns();
    return this.#waiting.splice(0);
  }
}
