/** Runs what must not keep others from their turn: a fault is logged, and nothing comes back. */
export function attempt<T>(what: string, action: () => T): T | undefined {
  try {
    return action();
  } catch (error) {
    console.error(`${what} failed:`, error);
    return undefined;
  }
}
