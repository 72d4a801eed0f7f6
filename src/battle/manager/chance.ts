import { WHOLE } from '../../../content/units';
import { random } from '../../engine';

/** True with this chance, per ten thousand. */
export const happens = (rate: number): boolean => WHOLE * random() < rate;

/** A random integer in the range, both ends included. A range of one number gives this number, an empty one undefined. */
export function getRandNum(range: readonly number[]): number | undefined {
  const [low, high = low] = range;
  if (low === undefined || high === undefined || low === high) return low;
  return low + Math.floor(random() * (high + 1 - low));
}

/** A random integer, both ends included. */
export const between = (low: number, high: number): number => getRandNum([low, high]) ?? low;

/** `count` random elements of the list, in random order. */
export function getRandCountByArr<T>(list: readonly T[], count = 1): T[] {
  const rest = [...list];
  const drawn: T[] = [];
  while (rest.length && drawn.length < count) drawn.push(...rest.splice(Math.floor(random() * rest.length), 1));
  return drawn;
}

/** Draws an id from pairs [id, weight]. Undefined if no weight is above 0. */
export function weightedRandom(pairs: readonly (readonly number[])[]): number | undefined {
  let sum = 0;
  for (const [, weight = 0] of pairs) if (weight > 0) sum += weight;
  let point = random() * sum;
  let last: number | undefined;
  for (const [id, weight = 0] of pairs) {
    if (weight <= 0) continue;
    last = id;
    point -= weight;
    if (point < 0) break;
  }
  return last;
}
