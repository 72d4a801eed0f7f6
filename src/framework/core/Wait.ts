import { EmptyFunc } from '../data/EmptyFunc';
import { log } from '../log';

/** Keys to wait for. Lists may be nested. */
export type WaitKeys = string | readonly WaitKeys[];

/** Calls its handler once every key is marked ready. Only the keys known at that moment count, so name them all before the work starts. */
export class Wait {
  static readonly debugMap = new Map<string, Wait>();
  readonly #name: string;
  readonly #ready = new Map<string, boolean>();
  #handler: (() => void) | undefined;

  constructor(handler: () => void, debugKey?: string) {
    this.#name = debugKey || handler.name;
    this.#handler = handler;
    Wait.debugMap.set(this.#name, this);
  }

  static Alloc(handler: () => void = EmptyFunc): Wait {
    return new Wait(handler);
  }

  /** Logs the missing keys of every `Wait` that is still open. */
  static debug(): void {
    for (const wait of Wait.debugMap.values()) {
      for (const [key, ready] of wait.#ready) {
        if (ready) continue;
        log('f'.repeat(27));
        log('wait NG:', wait.#name, 'waitting for', key);
      }
    }
  }

  get isAllReady(): boolean {
    for (const ready of this.#ready.values()) if (!ready) return false;
    return true;
  }

  WaitFor(keys: WaitKeys): void {
    if (typeof keys === 'string') this.#ready.set(keys, false);
    else for (const key of keys) this.WaitFor(key);
  }

  Ready(key: string): void {
    this.#ready.set(key, true);
    if (!this.#handler || !this.isAllReady) return;
    this.#handler();
    this.#handler = undefined;
    if (Wait.debugMap.get(this.#name) === this) Wait.debugMap.delete(this.#name);
  }
}
