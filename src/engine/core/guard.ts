/** Calls a hook of the game's code. A fault is logged, and the frame goes on. */
export function guard(callback: () => unknown): void;
export function guard<T>(callback: (this: T) => unknown, self: T): void;
export function guard<T, A>(callback: (this: T, arg: A) => unknown, self: T, arg: A): void;
export function guard(callback: (this: unknown, arg?: unknown) => unknown, self?: unknown, arg?: unknown): void {
  try {
    callback.call(self, arg);
  } catch (error) {
    console.error('a callback failed:', error);
  }
}

/** Runs an action whose failure must not stop others. An error is logged with `what`, and undefined is returned. */
export function attempt<T>(what: string, action: () => T): T | undefined {
  try {
    return action();
  } catch (error) {
    console.error(`${what} failed:`, error);
    return undefined;
  }
}
