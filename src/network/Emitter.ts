type Callback = (...args: never[]) => unknown;

/**
 * Events of the transport. Unlike the engine's emitter it calls everybody who listened when the event began,
 * also those whom an earlier listener has just removed, and it can wait for listeners.
 */
export class Emitter {
  /** A list is replaced, never changed, so that a running `emit` keeps its own. */
  readonly #lists = new Map<string, readonly Callback[]>();

  on(event: string, callback: Callback): this {
    this.#lists.set(event, [...(this.#lists.get(event) ?? []), callback]);
    return this;
  }

  /** Removes one registration of the callback. */
  off(event: string, callback: Callback): this {
    const list = this.#lists.get(event) ?? [];
    const index = list.indexOf(callback);
    if (index >= 0) this.#lists.set(event, list.toSpliced(index, 1));
    return this;
  }

  emit(event: string, ...args: unknown[]): this {
    for (const callback of this.#lists.get(event) ?? []) {
      try {
        call(callback, args);
      } catch (error) {
        report(event, error);
      }
    }
    return this;
  }

  /** Waits for what each listener returns before it calls the next. */
  async emitAsync(event: string, ...args: unknown[]): Promise<this> {
    for (const callback of this.#lists.get(event) ?? []) {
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
