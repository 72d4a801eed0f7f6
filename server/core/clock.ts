export type Period = 'all' | 'day' | 'week' | 'month';

let offset = 0;

/** Moves the server's clock against the machine's. */
export function setOffset(seconds: number): void {
  offset = seconds;
}

/** Server time in whole seconds. */
export const now = (): number => Math.floor(Date.now() / 1000) + offset;

/** The running number of the period that holds the time. Weeks begin on Monday. */
export function numberOf(period: Period, time = now()): number {
  if (period === 'all') return 0;
  const date = new Date(time * 1000);
  if (period === 'month') return date.getFullYear() * 12 + date.getMonth();
  const day = Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000;
  return period === 'day' ? day : Math.floor((day + 3) / 7);
}

/** A time of the day, `days` from the day that holds `time`. */
export function clockTime(hour: number, days = 0, time = now()): number {
  const date = new Date(time * 1000);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days, hour).getTime() / 1000;
}

/** Which day it is since the time, from 1 on the day itself. */
export const dayOf = (since: number): number => numberOf('day') - numberOf('day', since) + 1;

/** Today's, from 1 on Monday. */
export const weekday = (): number => ((numberOf('day') + 3) % 7) + 1;

/** When the present period ends. */
export function endOf(period: 'day' | 'week' | 'month'): number {
  if (period === 'day') return clockTime(0, 1);
  if (period === 'week') return clockTime(0, 8 - weekday());
  const date = new Date(now() * 1000);
  return new Date(date.getFullYear(), date.getMonth() + 1, 1).getTime() / 1000;
}
