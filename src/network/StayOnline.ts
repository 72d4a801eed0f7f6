import { wallTime } from '../engine';

/** Milliseconds before the first attempt to connect again. Each further pause is twice as long, up to the longest. */
const SHORTEST = 1000;
const LONGEST = 30_000;
/** Milliseconds between two looks at the device's clock, and the deviation that counts as a change. */
const LOOK = 1000;
const JUMP = 2000;

/**
 * Keeps a signed-in player online: connects again after the connection was lost, and corrects the game's clock when that of
 * the device was changed or the device has slept.
 */
export class StayOnline {
  /**
   * Asks the server for the time, over a new connection if there is none. Resolves to whether it has answered. `isHere`: the
   * player has just come back to the game.
   */
  readonly #askTime: (isHere: boolean) => Promise<boolean>;
  readonly #isConnected: () => boolean;
  #isOn = false;
  #isAsking = false;
  #pause = SHORTEST;
  #retry: ReturnType<typeof setTimeout> | undefined;
  #look: ReturnType<typeof setInterval> | undefined;
  /** Difference between the device's clock and its time since the start, which no one can change. */
  #difference = 0;

  constructor(askTime: (isHere: boolean) => Promise<boolean>, isConnected: () => boolean) {
    this.#askTime = askTime;
    this.#isConnected = isConnected;
  }

  /** Called after every login: the server can be reached again. */
  start(): void {
    this.#pause = SHORTEST;
    if (this.#isOn) return;
    this.#isOn = true;
    this.#difference = difference();
    this.#look = setInterval(this.#checkClock, LOOK);
    globalThis.addEventListener?.('online', this.#retryNow);
    globalThis.document?.addEventListener('visibilitychange', this.#retryNow);
  }

  stop(): void {
    this.#isOn = false;
    this.#isAsking = false;
    this.#pause = SHORTEST;
    clearTimeout(this.#retry);
    clearInterval(this.#look);
    globalThis.removeEventListener?.('online', this.#retryNow);
    globalThis.document?.removeEventListener('visibilitychange', this.#retryNow);
  }

  /** Called when the connection is lost. */
  lost(): void {
    if (!this.#isOn || this.#isAsking) return;
    clearTimeout(this.#retry);
    this.#retry = setTimeout(() => void this.#ask(), this.#pause);
    this.#pause = Math.min(LONGEST, 2 * this.#pause);
  }

  /** Called when the network is back, or the player looks at the game again. */
  #retryNow = ({ type }: Event): void => {
    this.#pause = SHORTEST;
    void this.#ask(type === 'visibilitychange');
  };

  #checkClock = (): void => {
    const now = difference();
    if (Math.abs(now - this.#difference) < JUMP) return;
    this.#difference = now;
    void this.#ask();
  };

  async #ask(isHere = false): Promise<void> {
    // A game in the background does not log in again, because that would end the session on another device.
    if (!this.#isOn || this.#isAsking || globalThis.document?.hidden) return;
    clearTimeout(this.#retry);
    this.#isAsking = true;
    const isAnswered = await this.#askTime(isHere);
    this.#isAsking = false;
    if (isAnswered) this.#pause = SHORTEST;
    if (!this.#isConnected()) this.lost();
  }
}

const difference = (): number => wallTime() - performance.now();
