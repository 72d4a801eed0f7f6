export type Period = 'all' | 'day' | 'week' | 'month';

let offset = 0;

/** Moves the server's clock against the machine's. */
export function setOffset(seconds: number): void {
  offset = seconds;
}

/** Server time in whole seconds. */
export const now = (): number => Math.floor(Date.now() / 1000) + offset;

/** Cache of the day last looked up, nearly always today: `Date` is slow, and every request needs it many times. */
const known = { from: 0, to: 0, day: 0, month: 0 };

function look(time: number): typeof known {
  if (time >= known.from && time < known.to) return known;
  const date = new Date(time * 1000);
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  known.from = new Date(year, month, day).getTime() / 1000;
  known.to = new Date(year, month, day + 1).getTime() / 1000;
  known.day = Date.UTC(year, month, day) / 86_400_000;
  known.month = year * 12 + month;
  return known;
}

/** The running number of the period that holds the time. Weeks begin on Monday. */
export function numberOf(period: Period, time = now()): number {
  if (period === 'all') return 0;
  const { day, month } = look(time);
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
