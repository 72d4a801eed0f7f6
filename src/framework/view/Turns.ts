import { attempt } from '../../engine';
import { EmptyFunc } from '../data/EmptyFunc';

interface Turn {
  action?: () => void;
}

/** Runs actions in the order in which their turns were taken, whatever the order in which they become ready. */
export class Turns {
  readonly #turns: Turn[] = [];
  #running = false;

  /** True if a turn still waits for its action. */
  get isWaiting(): boolean {
    return this.#turns.length > 0;
  }

  take(): Turn {
    const turn: Turn = {};
    this.#turns.push(turn);
    return turn;
  }

  /** Gives a turn its action. Without one the turn is skipped. */
  fill(turn: Turn, action: () => void = EmptyFunc): void {
    turn.action = action;
    // An action may take and fill other turns. They run after it.
    if (this.#running) return;
    this.#running = true;
    while (this.#turns[0]?.action) {
      attempt('showing a view', (this.#turns.shift() as Required<Turn>).action);
    }
    this.#running = false;
  }
}
