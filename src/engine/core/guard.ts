/** Calls a hook of the game's code. A fault is logged, and the frame goes on. */
export function guard<T, A>(callback: (this: T, arg: A) => unknown, self: T, arg: A): void {
  try {
    callback.call(self, arg);
  } catch (error) {
    console.error('a callback failed:', error);
  }
}
