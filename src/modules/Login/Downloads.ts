import { TimeUtil } from '../shared/TimeUtil';

/** Attempts that a download makes by itself before the player is asked. */
const ATTEMPTS = 3;

/** Files without which the game cannot start: each is fetched until it is there. */
export class Downloads {
  /** `onStuck` hears when downloads wait for the player, and when they no longer do. */
  readonly #onStuck: (stuck: boolean) => void;
  #stuck: (() => void)[] = [];

  constructor(onStuck: (stuck: boolean) => void) {
    this.#onStuck = onStuck;
  }

  /** `step` is what the log calls it. */
  async get<T>(step: string, fetch: () => Promise<T>): Promise<T> {
    for (let attempt = 1; ; attempt++) {
      try {
        return await fetch();
      } catch (error) {
        console.warn(`${step}失败`, error);
      }
      if (attempt % ATTEMPTS) await TimeUtil.wait(attempt % ATTEMPTS);
      else await this.#askPlayer();
    }
  }

  /** The player wants everything that failed to be tried again. */
  retry(): void {
    this.#onStuck(false);
    for (const again of this.#stuck.splice(0)) again();
  }

  #askPlayer(): Promise<void> {
    this.#onStuck(true);
    return new Promise((again) => this.#stuck.push(again));
  }
}
