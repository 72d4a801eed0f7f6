type Callback = (...args: never[]) => unknown;

interface Listener {
  callback: Callback;
  once: boolean;
}

/**
 * Events of the transport. Unlike the engine's emitter it calls everybody who listened when the event began,
 * also those whom an earlier listener has just removed, and it can wait for listeners.
 */
export class Emitter {
  /** A list is replaced, never changed, so that a running `emit` keeps its own. */
  readonly #lists = new Map<string, readonly Listener[]>();

  on(event: string, callback: Callback): this {
    return this.#add(event, { callback, once: false });
  }

  once(event: string, callback: Callback): this {
    return this.#add(event, { callback, once: true });
  }

  /** Removes one registration of the callback; without a callback all of the event. */
  off(event: string, callback?: Callback): this {
    const list = this.#lists.get(event) ?? [];
    const index = list.findIndex((listener) => listener.callback === callback);
    if (!callback) this.#lists.delete(event);
    else if (index >= 0) this.#lists.set(event, list.toSpliced(index, 1));
    return this;
  }

  emit(event: string, ...args: unknown[]): this {
    for (const listener of this.#lists.get(event) ?? []) this.#call(event, listener, args);
    return this;
  }

  /** Waits for what each listener returns before it calls the next. */
  async emitAsync(event: string, ...args: unknown[]): Promise<this> {
    for (const listener of this.#lists.get(event) ?? []) {
      try {
        await this.#call(event, listener, args);
      } catch (error) {
        report(event, error);
      }
    }
    return this;
  }

  #add(event: string, listener: Listener): this {
    this.#lists.set(event, [...(this.#lists.get(event) ?? []), listener]);
    return this;
  }

  #call(event: string, listener: Listener, args: unknown[]): unknown {
    if (listener.once) this.#remove(event, listener);
    try {
      return (listener.callback as (...args: unknown[]) => unknown)(...args);
    } catch (error) {
      report(event, error);
      return undefined;
    }
  }

  #remove(event: string, listener: Listener): void {
    const list = this.#lists.get(event);
    if (list)
      this.#lists.set(
        event,
        list.filter((other) => other !== listener),
      );
  }
}

const report = (event: string, error: unknown): void => console.error(`listener of "${event}" failed:`, error);
