import { attempt } from '../../engine';
import { EmptyFunc } from '../data/EmptyFunc';

interface Turn {
  action?: () => void;
}

/** Runs actions in the order in which their turns were taken, whatever order they become ready in. */
export class Turns {
  readonly #turns: Turn[] = [];
  #running = false;

  /** Whether a turn has been taken that has no action yet. */
  get isWaiting(): boolean {
    return this.#turns.length > 0;
  }

  take(): Turn {
    const turn: Turn = {};
    this.#turns.push(turn);
    return turn;
  }

  /** Gives a turn its action. Without one the turn is given up. */
  fill(turn: Turn, action: () => void = EmptyFunc): void {
    turn.action = action;
    // An action may take and fill turns of its own; they follow it.
    if (this.#running) return;
    this.#running = true;
    while (this.#turns[0]?.action) {
      attempt('showing a view', (this.#turns.shift() as Required<Turn>).action);
    }
    this.#running = false;
  }
}
