/** Sources of time and random numbers. Tests replace both to step the game by hand. */
interface Sources {
  /** Wall clock in milliseconds. */
  wall: () => number;
  random: () => number;
}

const system: Sources = { wall: () => Date.now(), random: () => Math.random() };
let sources = system;

/** A repeatable generator of random numbers in [0, 1). */
export function seeded(seed: number): () => number {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let t = state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

/** Replaces one or both sources. Without arguments the system's own are used again. */
export function setSources(next: Partial<Sources> = {}): void {
  sources = { ...system, ...next };
}

export const random = (): number => sources.random();
export const wallTime = (): number => sources.wall();

/** Frame time. Written by the loop only. */
export const frame = {
  /** Number of the running frame. */
  count: 0,
  /** Seconds since the last frame. */
  dt: 0,
  /** Sum of all frame times, in seconds. */
  seconds: 0,
  /**
   * Whole milliseconds, read once per frame. Moves on by at least 16, so that a throttle of 16 ms
   * lets every frame through.
   */
  millis: 0,
};
