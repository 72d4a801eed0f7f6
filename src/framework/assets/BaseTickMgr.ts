import { wallTime } from '../../engine';
import { attempt } from '../core/attempt';
import type { BaseRes } from './BaseRes';

export type Loaded = (key: string) => void;

/** Every cache of the client, for the sweep. */
export const caches: BaseTickMgr<BaseRes>[] = [];

/** Ends a load. The entry is made by a function, whose failure counts as one of the load. */
export type Fetched<R> = (make: () => R | null) => void;

interface Waiting {
  done: Loaded;
  failed?: () => void;
}

/**
 * Cache of one kind of resource. Requests for a key share one load. Whoever keeps a resource takes a reference
 * with `getRes` inside his callback and gives it back with `remove`; a sweep frees what nobody has used for a while.
 */
export abstract class BaseTickMgr<R extends BaseRes> {
  /** Frees an entry as soon as its last reference goes, not at a sweep. */
  isRemoveResRightNow = false;
  /** How many milliseconds an unused entry stays. */
  clearTime = 10_000;
  /** Keys that only a forced sweep frees. */
  readonly notClearUrl = new Set<string>();
  protected readonly cache = new Map<string, R>();
  readonly #waiting = new Map<string, Waiting[]>();

  constructor() {
    caches.push(this as unknown as BaseTickMgr<BaseRes>);
  }

  /** Number of cached entries. */
  get size(): number {
    return this.cache.size;
  }

  hasRes(key: string): boolean {
    return this.cache.has(key);
  }

  /** Takes a reference. */
  getRes(key: string): R | undefined {
    const res = this.cache.get(key);
    res?.inc();
    return res;
  }

  /** Gives a reference back. */
  remove(key: string): void {
    const res = this.cache.get(key);
    if (!res) {
      console.error('资源空对象,', key);
      return;
    }
    if (res.count <= 0) return;
    res.dec();
    if (res.count <= 0 && this.isRemoveResRightNow) this.#free(key, res);
  }

  /** Frees everything, used or not. */
  reset(): void {
    for (const [key, res] of [...this.cache]) this.#free(key, res);
  }

  /** Frees what has gone unused for longer than `clearTime`; with `force` everything. */
  onTickClearPkg(now = wallTime(), force = false): void {
    for (const [key, res] of [...this.cache]) {
      if (force || (!this.notClearUrl.has(key) && this.isUnused(res) && now - res.time > this.clearTime)) this.#free(key, res);
    }
  }

  protected isUnused(res: R): boolean {
    return res.count <= 0;
  }

  /** Fetches what belongs to a key. Without it the entry is null. */
  protected abstract fetch(key: string, done: Fetched<R>): void;

  /** Calls back inside the call when the key is cached. A failed load is forgotten, so that the next request tries again. */
  protected load(key: string, done: Loaded, failed?: () => void): void {
    if (this.cache.has(key)) {
      done(key);
      return;
    }
    const others = this.#waiting.get(key);
    if (others) {
      others.push({ done, failed });
      return;
    }
    this.#waiting.set(key, [{ done, failed }]);
    const finish: Fetched<R> = (make) => {
      const res = attempt(`loading ${key}`, make);
      const waiting = this.#waiting.get(key) ?? [];
      this.#waiting.delete(key);
      if (res) this.cache.set(key, res);
      for (const one of waiting) attempt(`a callback for ${key}`, () => (res ? one.done(key) : one.failed?.()));
    };
    try {
      this.fetch(key, finish);
    } catch (error) {
      console.error(`loading ${key} failed:`, error);
      finish(() => null);
    }
  }

  #free(key: string, res: R): void {
    this.cache.delete(key);
    res.clear();
  }
}
