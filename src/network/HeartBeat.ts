interface Settings {
  /** How long a pong may take, in milliseconds. */
  HEARTBEAT: number;
  /** Most pings in a row without an answer. */
  MAX_TIMEOUT: number;
}

type Timer = ReturnType<typeof setTimeout>;

/** Sends pings and notices when the other side no longer answers. */
export class HeartBeat {
  /** Milliseconds between two pings when the server names none. */
  interval = 10000;
  readonly #settings: Settings;
  readonly #ping: () => number;
  readonly #lost: () => void;
  /** Time-outs of the pings without an answer, by number of the ping. */
  readonly #timeOutMap = new Map<number, Timer>();
  #intervalId: Timer | undefined;
  #timeOutCount = 0;

  /** `ping` sends a ping and returns its number. `lost` is called after too many pings without an answer. */
  constructor(settings: Settings, ping: () => number, lost: () => void) {
    this.#settings = settings;
    this.#ping = ping;
    this.#lost = lost;
  }

  /** Starts sending pings. Does nothing if that has started already. */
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

  /** Called when the ping with this number was answered. */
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
