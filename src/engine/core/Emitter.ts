type Callback = (...args: never[]) => unknown;

interface Listener {
  callback: Callback;
  target: unknown;
  once: boolean;
  removed: boolean;
}

/** The arguments of each event. */
export type EventMap<M> = { [E in keyof M]: readonly unknown[] };
// biome-ignore lint/suspicious/noExplicitAny: an emitter without a map sends and takes anything
export type AnyEvents = Record<string, any[]>;

/** The names of an emitter's events, and the arguments of one of them. */
export type EventOf<T extends EventEmitter> = keyof T['payloads'] & string;
export type PayloadOf<T extends EventEmitter, E extends EventOf<T>> = T['payloads'][E];

/** Events named by an enum. Those that are not listed have no arguments. */
export type Events<Names extends string, Payloads extends { [E in Names]?: readonly unknown[] } = object> = {
  [E in Names]: E extends keyof Payloads ? Extract<Payloads[E], readonly unknown[]> : [];
};

/** Its listeners run after every event. Emitted directly, it says that something has changed, but not what. */
export const EVERY = '*';

const report = (event: string, error: unknown): void => console.error(`listener of "${event}" failed:`, error);

/**
 * A type parameter can name the events and their arguments: `EventEmitter<{ moved: [x: number, y: number] }>`.
 * Calls listeners synchronously, in the order in which they subscribed.
 * Listeners added during an `emit` wait for the next one; removed ones are skipped at once.
 */
export class EventEmitter<M extends EventMap<M> = AnyEvents> {
  /** Exists only for the compiler. */
  declare readonly payloads: M;
  readonly #listeners = new Map<string, Listener[]>();

  on<E extends keyof M & string>(event: E, callback: (...args: M[E]) => unknown, target?: unknown): void {
    this.#add(event, { callback, target, once: false, removed: false });
  }

  /** The listener is removed before its first call. */
  once<E extends keyof M & string>(event: E, callback: (...args: M[E]) => unknown, target?: unknown): void {
    this.#add(event, { callback, target, once: true, removed: false });
  }

  /** Without a callback, removes all listeners of the event, or all those of the target. */
  off(event: keyof M & string, callback?: Callback, target?: unknown): void {
    this.#drop(event, (l) => (!callback || l.callback === callback) && (target === undefined || l.target === target));
  }

  /** Removes all listeners of a target, whatever the event. */
  removeAll(target: unknown): void {
    for (const event of [...this.#listeners.keys()]) this.#drop(event, (l) => l.target === target);
  }

  clear(): void {
    for (const event of [...this.#listeners.keys()]) this.#drop(event, () => true);
  }

  hasEventListener(event: string): boolean {
    return this.#listeners.has(event) || this.#listeners.has(EVERY);
  }

  emit<E extends keyof M & string>(event: E, ...args: M[E]): void {
    this.#call(event, args);
    if (event !== EVERY && this.#listeners.has(EVERY)) this.#call(EVERY, []);
  }

  #call(event: string, args: readonly unknown[]): void {
    const list = this.#listeners.get(event);
    if (!list) return;
    for (const listener of list) {
      if (listener.removed) continue;
      if (listener.once) this.#drop(event, (l) => l === listener);
      try {
        (listener.callback as (...args: unknown[]) => unknown).apply(listener.target, args as unknown[]);
      } catch (error) {
        report(event, error);
      }
    }
  }

  #add(event: string, listener: Listener): void {
    const list = this.#listeners.get(event);
    // Replaced instead of changed, since an `emit` may be going through the list.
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
