import type { Player } from './Player';

/** Random number from 0 to below 1. The generator's state is in the record: the same record gives the same numbers. */
export function random(p: Player): number {
  p.rnd = (p.rnd + 0x6d2b79f5) >>> 0;
  return mix(p.rnd);
}

/** A random entry, in proportion to the weights. Entries without weight are never picked. */
export function pick<T>(p: Player, list: readonly T[], weight: (entry: T) => number = () => 1): T | undefined {
  let rest = random(p) * list.reduce((sum, entry) => sum + Math.max(0, weight(entry)), 0);
  for (const entry of list) {
    rest -= Math.max(0, weight(entry));
    if (rest < 0) return entry;
  }
  return undefined;
}

/** Number from 0 to below 1 that depends only on the arguments. Decides what simulated players do. */
export const hash = (...parts: number[]): number =>
  mix(parts.reduce((sum, part) => Math.imul(sum ^ part, 0x9e3779b1) + 0x7f4a7c15, 17) >>> 0);

function mix(seed: number): number {
  let t = Math.imul(seed ^ (seed >>> 15), seed | 1);
  t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
  return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
}
