import { MILLIS } from '../../../content/units';
import { endWatch, startWatch } from '../../boot/stopwatch';
import { afterMillis, waitFrames } from '../../engine';

/** Time measurements for the log, and functions that wait. */
export const TimeUtil = {
  logTime: startWatch,
  timeEnd: endWatch,

  waitFrame: waitFrames,

  wait: (seconds: number): Promise<void> =>
    new Promise((resolve) => {
      afterMillis(seconds * MILLIS, resolve);
    }),
};
