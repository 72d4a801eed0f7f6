type Callback = (...args: never[]) => unknown;
/** `once` wraps its callback and remembers it, so that `off` finds it. */
type Listener = Callback & { callback?: Callback };

/**
 * Events of the transport. Unlike the engine's emitter it calls all listeners that were registered when the event
 * began, even if an earlier listener has just removed them, and it can wait for listeners.
 */
export class Emitter {
  /** Lists are replaced, never changed, so that a running `emit` keeps its own list. */
  readonly callbacks = new Map<string, readonly Listener[]>();
  readonly addListener = this.on;
  readonly addEventListener = this.on;
  readonly addListenerOnce = this.once;
  readonly addEventListenerOnce = this.once;
  readonly removeListener = this.off;
  readonly removeEventListener = this.off;

  on(event: string, callback: Listener): this {
    this.callbacks.set(event, [...this.listeners(event), callback]);
    return this;
  }

  once(event: string, callback: Callback): this {
    const listener: Listener = (...args) => {
      this.off(event, listener);
      return callback(...args);
    };
    listener.callback = callback;
    return this.on(event, listener);
  }

  /** Removes one registration of the callback. Without a callback removes all listeners of the event. */
  off(event: string, callback?: Callback): this {
    const list = this.listeners(event);
    const index = list.findIndex((listener) => listener === callback || listener.callback === callback);
    const rest = !callback ? [] : index < 0 ? list : list.toSpliced(index, 1);
    if (rest.length) this.callbacks.set(event, rest);
    else this.callbacks.delete(event);
    return this;
  }

  removeAllListeners(): this {
    this.callbacks.clear();
    return this;
  }

  listeners(event: string): readonly Listener[] {
    return this.callbacks.get(event) ?? [];
  }

  hasListeners(event: string): boolean {
    return this.callbacks.has(event);
  }

  emit(event: string, ...args: unknown[]): this {
    for (const callback of this.listeners(event)) {
      try {
        call(callback, args);
      } catch (error) {
        report(event, error);
      }
    }
    return this;
  }

  /** Calls the listeners one after another, and waits for the result of each. */
  async emitAsync(event: string, ...args: unknown[]): Promise<this> {
    for (const callback of this.listeners(event)) {
      try {
        await call(callback, args);
      } catch (error) {
        report(event, error);
      }
    }
    return this;
  }
}

const call = (callback: Callback, args: unknown[]): unknown => (callback as (...args: unknown[]) => unknown)(...args);
const report = (event: string, error: unknown): void => console.error(`listener of "${event}" failed:`, error);
