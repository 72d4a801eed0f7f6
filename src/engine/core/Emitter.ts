type Callback = (...args: never[]) => unknown;

interface Listener {
  callback: Callback;
  target: unknown;
  once: boolean;
  removed: boolean;
}

const report = (event: string, error: unknown): void => console.error(`listener of "${event}" failed:`, error);

/**
 * Calls listeners synchronously, in the order in which they subscribed.
 * Listeners added during an `emit` wait for the next one; removed ones are skipped at once.
 */
export class EventEmitter {
  readonly #listeners = new Map<string, Listener[]>();

  on(event: string, callback: Callback, target?: unknown): void {
    this.#add(event, { callback, target, once: false, removed: false });
  }

  /** Ends as soon as it has been called once. */
  once(event: string, callback: Callback, target?: unknown): void {
    this.#add(event, { callback, target, once: true, removed: false });
  }

  /** Without a callback every listener of the event goes, or every one of the target. */
  off(event: string, callback?: Callback, target?: unknown): void {
    this.#drop(event, (l) => (!callback || l.callback === callback) && (target === undefined || l.target === target));
  }

  /** Ends every subscription of a receiver, whatever the event. */
  removeAll(target: unknown): void {
    for (const event of [...this.#listeners.keys()]) this.#drop(event, (l) => l.target === target);
  }

  clear(): void {
    for (const event of [...this.#listeners.keys()]) this.#drop(event, () => true);
  }

  hasEventListener(event: string): boolean {
    return this.#listeners.has(event);
  }

  emit(event: string, a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown): void {
    const list = this.#listeners.get(event);
    if (!list) return;
    for (let i = 0; i < list.length; i++) {
      const listener = list[i] as Listener;
      if (listener.removed) continue;
      if (listener.once) this.#drop(event, (l) => l === listener);
      try {
        (listener.callback as (...args: unknown[]) => unknown).call(listener.target, a, b, c, d, e);
      } catch (error) {
        report(event, error);
      }
    }
  }

  #add(event: string, listener: Listener): void {
    const list = this.#listeners.get(event);
    // A list that is being walked is never changed in place.
    this.#listeners.set(event, list ? [...list, listener] : [listener]);
  }

  #drop(event: string, test: (listener: Listener) => boolean): void {
    const list = this.#listeners.get(event);
    if (!list) return;
    const rest = list.filter((listener) => {
      if (test(listener)) listener.removed = true;
      return !listener.removed;
    });
    if (rest.length) this.#listeners.set(event, rest);
    else this.#listeners.delete(event);
  }
}
