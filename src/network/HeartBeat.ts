interface Settings {
  /** How long a pong may take, in milliseconds. */
  HEARTBEAT: number;
  /** Missed beats in a row that are borne. */
  MAX_TIMEOUT: number;
}

const PERIOD = 10000;

/** Finds out that the other side has gone silent. */
export class HeartBeat {
  readonly #settings: Settings;
  readonly #ping: () => number;
  readonly #lost: () => void;
  readonly #pongTimers = new Map<number, ReturnType<typeof setTimeout>>();
  #timer: ReturnType<typeof setInterval> | undefined;
  #missed = 0;

  /** `ping` sends one and returns its number; `lost` runs when too many were not answered. */
  constructor(settings: Settings, ping: () => number, lost: () => void) {
    this.#settings = settings;
    this.#ping = ping;
    this.#lost = lost;
  }

  start(period: number): void {
    this.stop();
    this.#timer = setInterval(() => this.#beat(), period > 0 ? period : PERIOD);
  }

  stop(): void {
    clearInterval(this.#timer);
    for (const timer of this.#pongTimers.values()) clearTimeout(timer);
    this.#pongTimers.clear();
    this.#missed = 0;
  }

  onPong(id: number): void {
    this.#missed = 0;
    clearTimeout(this.#pongTimers.get(id));
    this.#pongTimers.delete(id);
  }

  #beat(): void {
    const id = this.#ping();
    this.#pongTimers.set(
      id,
      setTimeout(() => {
        this.#pongTimers.delete(id);
        this.#missed += 1;
        if (this.#missed <= this.#settings.MAX_TIMEOUT) return;
        console.warn('heartbeat timeout count >', this.#settings.MAX_TIMEOUT);
        this.#lost();
      }, this.#settings.HEARTBEAT),
    );
  }
}
