import { MILLIS } from '../../../content/units';
import { endWatch, startWatch } from '../../boot/stopwatch';
import { afterMillis, waitFrames } from '../../engine';

/** Stopwatches for the log, and waits for asynchronous steps. */
export const TimeUtil = {
  logTime: startWatch,
  timeEnd: endWatch,

  waitFrame: waitFrames,

  wait: (seconds: number): Promise<void> =>
    new Promise((resolve) => {
      afterMillis(seconds * MILLIS, resolve);
    }),
};
