interface Settings {
  /** How long a pong may take, in milliseconds. */
  HEARTBEAT: number;
  /** Missed beats in a row that are borne. */
  MAX_TIMEOUT: number;
}

type Timer = ReturnType<typeof setTimeout>;

/** Finds out that the other side has gone silent. */
export class HeartBeat {
  /** Milliseconds between two pings when the server names none. */
  interval = 10000;
  readonly #settings: Settings;
  readonly #ping: () => number;
  readonly #lost: () => void;
  /** By the ping's number: the time that its pong has left. */
  readonly #timeOutMap = new Map<number, Timer>();
  #intervalId: Timer | undefined;
  #timeOutCount = 0;

  /** `ping` sends one and returns its number; `lost` runs when too many were not answered. */
  constructor(settings: Settings, ping: () => number, lost: () => void) {
    this.#settings = settings;
    this.#ping = ping;
    this.#lost = lost;
  }

  /** Does nothing while it beats already. */
  start(period: number): void {
    this.#intervalId ??= setInterval(() => this.#beat(), period > 0 ? period : this.interval);
  }

  stop(): void {
    clearInterval(this.#intervalId);
    this.#intervalId = undefined;
    for (const timer of this.#timeOutMap.values()) clearTimeout(timer);
    this.#timeOutMap.clear();
    this.#timeOutCount = 0;
  }

  /** The ping of that number was answered: the other side is there. */
  clearKey(id: number): void {
    this.#timeOutCount = 0;
    clearTimeout(this.#timeOutMap.get(id));
    this.#timeOutMap.delete(id);
  }

  #beat(): void {
    const { HEARTBEAT, MAX_TIMEOUT } = this.#settings;
    const miss = (): void => {
      this.#timeOutCount += 1;
      if (this.#timeOutCount <= MAX_TIMEOUT) return;
      console.warn('heartbeat timeout count >', MAX_TIMEOUT);
      this.#lost();
    };
    this.#timeOutMap.set(this.#ping(), setTimeout(miss, HEARTBEAT));
  }
}
