import { numberOf, type Period } from './clock';
import type { Player } from './Player';
import { Refusal } from './Refusal';

const periods: Period[] = ['all', 'day', 'week', 'month'];

/** What is counted in a period, empty when another one has begun. */
function counted(p: Player, period: Period): Record<string, number> {
  const at = numberOf(period);
  const known = p.counts[period];
  const counts = known?.at === at ? known : { at, n: {} };
  p.counts[period] = counts;
  return counts.n;
}

/** How often something was done in the period. */
export function counter(p: Player, key: string | number, period: Period = 'all'): number {
  const counts = p.counts[period];
  return counts?.at === numberOf(period) ? (counts.n[key] ?? 0) : 0;
}

/** Counts something done, in every period or in one only. */
export function count(p: Player, key: string | number, n = 1, only?: Period): void {
  for (const period of only ? [only] : periods) {
    const counts = counted(p, period);
    counts[key] = (counts[key] ?? 0) + n;
  }
}

/** Counts it, unless the period's limit would be passed; a limit of 0 is none. */
export function limit(p: Player, key: string, period: Period, max: number, n = 1, refusal = 'BUY_LIMIT'): void {
  if (max && counter(p, key, period) + n > max) throw new Refusal(refusal);
  count(p, key, n, period);
}

/** For what can be taken once in the period. */
export const once = (p: Player, key: string, period: Period = 'all'): void => limit(p, key, period, 1, 1, 'ALREADY_GET');
