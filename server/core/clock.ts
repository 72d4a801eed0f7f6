export type Period = 'all' | 'day' | 'week' | 'month';

let offset = 0;

/** Moves the server's clock against the machine's. */
export function setOffset(seconds: number): void {
  offset = seconds;
}

/** Server time in whole seconds. */
export const now = (): number => Math.floor(Date.now() / 1000) + offset;

/** Cache by quarter of an hour, which always lies within one day: `Date` is slow, and every request needs many days. */
const known = new Map<number, { day: number; month: number }>();
const mostKnown = 10_000;

function look(time: number): { day: number; month: number } {
  const quarter = Math.floor(time / 900);
  const found = known.get(quarter);
  if (found) return found;
  const date = new Date(time * 1000);
  const [year, month] = [date.getFullYear(), date.getMonth()];
  const numbers = { day: Date.UTC(year, month, date.getDate()) / 86_400_000, month: year * 12 + month };
  if (known.size >= mostKnown) known.clear();
  known.set(quarter, numbers);
  return numbers;
}

/** The running number of the period that holds the time. Weeks begin on Monday. */
export function numberOf(period: Period, time?: number): number {
  if (period === 'all') return 0;
  const { day, month } = look(time ?? now());
  if (period === 'month') return month;
  return period === 'day' ? day : Math.floor((day + 3) / 7);
}

/**
 * Whether a period that was current when its number was saved is over. It is not if only the next-lower number is current:
 * then the machine's clock was set back over the beginning of the period.
 */
export const isOver = (saved: number, current: number): boolean => saved !== current && saved !== current + 1;

/** Time of a full hour, `days` after the day of `time`. */
export function clockTime(hour: number, days = 0, time = now()): number {
  const date = new Date(time * 1000);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days, hour).getTime() / 1000;
}

/** The same time of day, `days` later. */
export function daysLater(days: number, time: number): number {
  const date = new Date(time * 1000);
  return date.setDate(date.getDate() + days) / 1000;
}

/** Number of days since the time; the first day is 1. */
export const dayOf = (since: number): number => numberOf('day') - numberOf('day', since) + 1;

/** Today's weekday, 1 = Monday. */
export const weekday = (): number => ((numberOf('day') + 3) % 7) + 1;

/** When the present period ends. */
export function endOf(period: 'day' | 'week' | 'month'): number {
  if (period === 'day') return clockTime(0, 1);
  if (period === 'week') return clockTime(0, 8 - weekday());
  const date = new Date(now() * 1000);
  return new Date(date.getFullYear(), date.getMonth() + 1, 1).getTime() / 1000;
}
