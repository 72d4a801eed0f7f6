import { DATE } from '../../framework';

const { Second, Minute, Hour, Day } = DATE.TimeConst;
const UNITS = [
  [/d+/, Day],
  [/h+/, Hour],
  [/m+/, Minute],
  [/s+/, Second],
] as const;

/**
 * Formats a duration with a pattern such as "hh:mm:ss" or "d天h时", where d, h, m and s are the units. A unit that is
 * missing in the pattern is added to the next smaller one. Rounds up to whole seconds.
 */
export function timeFormat(ms: number, format = 'hh:mm:ss'): string {
  let left = Math.ceil(ms / Second) * Second;
  let text = format;
  for (const [run, unit] of UNITS) {
    const length = run.exec(format)?.[0].length;
    if (!length) continue;
    const value = Math.floor(left / unit);
    left -= value * unit;
    text = text.replace(new RegExp(run, 'g'), String(value).padStart(length, '0'));
  }
  return text;
}

/** The time left until `endTime` on the server's clock. */
export const countDown = (endTime: number, format?: string): string => timeFormat(Math.max(0, endTime - DATE.now), format);

/** Formats the date of a time in milliseconds. */
export function dateFormat(time: number, format = 'YYYY-MM-DD'): string {
  const date = new Date(time);
  const two = (value: number): string => String(value).padStart(2, '0');
  return format
    .replace('YYYY', String(date.getFullYear()))
    .replace('MM', two(date.getMonth() + 1))
    .replace('DD', two(date.getDate()));
}

/** The time since `time` in its largest unit: "3天", "5时", "12分". */
export function timeSince(time: number): string {
  const past = Math.max(0, DATE.now - time);
  if (past >= Day) return `${Math.floor(past / Day)}天`;
  return past >= Hour ? `${Math.floor(past / Hour)}时` : `${Math.floor(past / Minute)}分`;
}
