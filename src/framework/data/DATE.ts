import { wallTime } from '../../engine';

/** Lengths of time in milliseconds, and in seconds with `S_`. A month has 30 days, a year 365. */
export const TimeConst = {
  Second: 1000,
  Minute: 60_000,
  Hour: 3_600_000,
  Day: 86_400_000,
  Week: 604_800_000,
  Month: 2_592_000_000,
  Year: 31_536_000_000,
  S_Second: 1,
  S_Minute: 60,
  S_Hour: 3600,
  S_Day: 86_400,
  S_Week: 604_800,
  S_Month: 2_592_000,
  S_Year: 31_536_000,
} as const;

const seconds = (ms: number): number => Math.floor(ms / 1000);

/**
 * The game's clock: the device's, corrected by its difference to the server's. Days are those of the device's time zone.
 * When the device's clock is changed, `StayOnline` has the difference worked out anew.
 */
export const DATE = {
  TimeConst,
  serverTimeOffset: 0,
  serverSecOffset: 0,

  /** Milliseconds since the epoch. */
  get now(): number {
    return wallTime() + this.serverTimeOffset;
  },

  /** Whole seconds since the epoch. */
  get sec(): number {
    return seconds(wallTime()) + this.serverSecOffset;
  },

  setServerTime(serverTime: number): void {
    this.serverTimeOffset = serverTime - wallTime();
    this.serverSecOffset = seconds(this.serverTimeOffset);
  },

  setServerSec(serverSec: number): void {
    this.serverSecOffset = serverSec - seconds(wallTime());
    this.serverTimeOffset = this.serverSecOffset * 1000;
  },

  /** Start of the present day, in milliseconds. */
  get todayZero(): number {
    return new Date(this.now).setHours(0, 0, 0, 0);
  },

  /** `time2`: default now. */
  isSameDay(time1: number, time2?: number): boolean {
    const other = Number.isInteger(time2) ? (time2 as number) : this.now;
    return new Date(time1).toDateString() === new Date(other).toDateString();
  },

  isSecSameDay(sec1: number, sec2?: number): boolean {
    return this.isSameDay(sec1 * 1000, (Number.isInteger(sec2) ? (sec2 as number) : this.sec) * 1000);
  },
};
