import { guard } from '../engine';

interface Listener<A> {
  handler: (arg: A) => void;
  receiver: unknown;
  removed: boolean;
}

/** Handlers of one event. The same handler with the same receiver is added only once. One that is removed during a call is skipped. */
export class Listeners<A = void> {
  #list: Listener<A>[] = [];

  get size(): number {
    return this.#list.length;
  }

  add(handler: (arg: A) => void, receiver?: unknown): void {
    if (this.#list.some((l) => l.handler === handler && l.receiver === receiver)) return;
    // Replaced instead of changed, since an `emit` may be going through the list.
    this.#list = [...this.#list, { handler, receiver, removed: false }];
  }

  remove(handler: (arg: A) => void, receiver?: unknown): void {
    this.#list = this.#list.filter((l) => {
      if (l.handler === handler && l.receiver === receiver) l.removed = true;
      return !l.removed;
    });
  }

  clear(): void {
    for (const listener of this.#list) listener.removed = true;
    this.#list = [];
  }

  /** `goOn` is checked before each call. */
  emit(arg: A, goOn?: () => boolean): void {
    for (const listener of this.#list) {
      if (listener.removed) continue;
      if (goOn && !goOn()) return;
      guard(listener.handler, listener.receiver, arg);
    }
  }
}
