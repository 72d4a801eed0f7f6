import type { ActivityInfo } from '../../src/auto/messages';
import { isOver, numberOf, type Period } from './clock';
import type { Player } from './Player';
import { plain } from './plain';
import { Refusal } from './Refusal';

/** A period of the calendar, or the round in which an activity runs. */
export type Span = Period | ActivityInfo;

const periods: Period[] = ['all', 'day', 'week', 'month'];

const nameOf = (span: Span): string => (typeof span === 'string' ? span : `act:${span.ActivityId}`);
const numberIn = (span: Span): number => (typeof span === 'string' ? numberOf(span) : span.StartTime);

/** Counters of the current period or round. A new one begins empty. */
function counted(p: Player, span: Span): Record<string, number> {
  const at = numberIn(span);
  const known = p.counts[nameOf(span)];
  const counts = known && !isOver(known.at, at) ? known : { at, n: {} };
  p.counts[nameOf(span)] = counts;
  return counts.n;
}

/** How often something was done in the span. */
export function counter(p: Player, key: string | number, span: Span = 'all'): number {
  const counts = plain(p).counts[nameOf(span)];
  return counts && !isOver(counts.at, numberIn(span)) ? (counts.n[key] ?? 0) : 0;
}

/** Adds to a counter, in every period or in one span only. */
export function count(p: Player, key: string | number, n = 1, only?: Span): void {
  for (const span of only ? [only] : periods) {
    const counts = counted(p, span);
    counts[key] = (counts[key] ?? 0) + n;
  }
}

/** Counts `n`, or refuses if the count in the span would exceed `max`; 0 = no limit. */
export function limit(p: Player, key: string, span: Span, max: number, n = 1, refusal = 'BUY_LIMIT'): void {
  if (max && counter(p, key, span) + n > max) throw new Refusal(refusal);
  count(p, key, n, span);
}

/** Counts something that is allowed once in the span. Refuses the second time. */
export const once = (p: Player, key: string, span: Span = 'all'): void => limit(p, key, span, 1, 1, 'ALREADY_GET');
