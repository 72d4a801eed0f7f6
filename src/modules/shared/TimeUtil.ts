import { afterMillis, waitFrames } from '../../engine';
import { log } from '../../framework';

const starts = new Map<string, number>();

/** Stopwatches for the log, and waits for asynchronous steps. */
export const TimeUtil = {
  /** Starts the stopwatch of that name anew. */
  logTime(label: string): void {
    starts.set(label, performance.now());
  },

  /** Logs how long the stopwatch has run, and ends it. */
  timeEnd(label: string): void {
    const start = starts.get(label);
    if (start === undefined) console.warn('no such stopwatch:', label);
    else log(`${label}: ${Math.round(performance.now() - start)}ms`);
    starts.delete(label);
  },

  waitFrame: waitFrames,

  wait: (seconds: number): Promise<void> =>
    new Promise((resolve) => {
      afterMillis(seconds * 1000, resolve);
    }),
};
