import { afterMillis, attempt } from '../../engine';
import type { BaseRes } from './BaseRes';

export type Loaded = (key: string) => void;

/** Every cache of the client, for `onTickClearPkg`. */
export const caches: BaseTickMgr<BaseRes>[] = [];

/** Ends a load. `make` creates the entry; if it throws or returns null, the load counts as failed. */
export type Fetched<R> = (make: () => R | null) => void;

/** Who waits for a load. With `isWanted`, a failed load is repeated as long as that returns true. */
export type Waiting = [done: Loaded, failed?: () => void, isWanted?: () => boolean];

/** Milliseconds until a failed load is repeated. */
const PAUSE = 5000;

/**
 * Cache of one kind of resource. Requests for a key share one load. To keep a resource, call `getRes` inside the
 * callback, and `remove` when it is no longer needed. A sweep frees entries that have been unused for a while.
 */
export abstract class BaseTickMgr<R extends BaseRes> {
  /** If true, an entry is freed with its last reference, not at a sweep. */
  isRemoveResRightNow = false;
  /** Milliseconds for which an unused entry stays. */
  clearTime = 10_000;
  /** Keys that only a forced sweep frees. */
  readonly notClearUrl = new Set<string>();
  protected readonly resCache = new Map<string, R>();
  /** Callbacks for each key that is being loaded. */
  readonly #cbMap = new Map<string, Waiting[]>();

  constructor() {
    caches.push(this as unknown as BaseTickMgr<BaseRes>);
  }

  /** Number of cached entries. */
  get size(): number {
    return this.resCache.size;
  }

  hasRes(key: string): boolean {
    return this.resCache.has(key);
  }

  /** Returns the entry, and adds a reference. */
  getRes(key: string): R | undefined {
    const res = this.resCache.get(key);
    res?.inc();
    return res;
  }

  /** Removes a reference. */
  remove(key: string): void {
    const res = this.resCache.get(key);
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
    for (const [key, res] of [...this.resCache]) this.#free(key, res);
  }

  /** Frees what has gone unused for longer than `clearTime`; with `force` everything. */
  onTickClearPkg(now = performance.now(), force = false): void {
    for (const [key, res] of [...this.resCache]) {
      if (force || (!this.notClearUrl.has(key) && res.count <= 0 && now - res.time > this.clearTime)) this.#free(key, res);
    }
  }

  /** Runs `action` when all present loads have ended, with or without success. */
  afterLoads(action: () => void): void {
    let left = this.#cbMap.size;
    if (!left) action();
    const end = (): void => {
      left -= 1;
      if (!left) action();
    };
    for (const waiting of this.#cbMap.values()) waiting.push([end, end]);
  }

  /** Runs `done` within the call if the key is cached. A failed load is not kept, so the next request tries again. */
  protected load(key: string, start: (done: Fetched<R>) => void, ...waiting: Waiting): void {
    if (this.resCache.has(key)) {
      waiting[0](key);
      return;
    }
    const others = this.#cbMap.get(key);
    if (others) {
      others.push(waiting);
      return;
    }
    this.#cbMap.set(key, [waiting]);
    const finish: Fetched<R> = (make) => {
      const res = attempt(`loading ${key}`, make);
      if (res) this.resCache.set(key, res);
      const again = (...wanted: Waiting): void => this.load(key, start, ...wanted);
      this.#complete(key, res ? null : again);
    };
    try {
      start(finish);
    } catch (error) {
      console.error(`loading ${key} failed:`, error);
      finish(() => null);
    }
  }

  /** `again` repeats a load that has failed; null if it has succeeded. */
  #complete(key: string, again: ((...waiting: Waiting) => void) | null): void {
    const all = this.#cbMap.get(key) ?? [];
    this.#cbMap.delete(key);
    for (const [done, failed, isWanted] of all) {
      attempt(`a callback for ${key}`, () => (again ? failed?.() : done(key)));
      if (again && isWanted?.()) afterMillis(PAUSE, () => isWanted() && again(done, failed, isWanted));
    }
  }

  #free(key: string, res: R): void {
    this.resCache.delete(key);
    res.clear();
  }
}
