import { wallTime } from './clock';
import { guard } from './guard';
import { scheduler } from './Scheduler';

// Browsers run timers beyond this delay at once.
const LONGEST = 2 ** 31 - 1;

/** Runs once after so many milliseconds of real time, whether or not the game is on screen. Returns what stops it. */
export function afterMillis(millis: number, callback: () => void): () => void {
  const due = wallTime() + millis;
  let timer: ReturnType<typeof setTimeout>;
  const wait = (left: number): void => {
    timer = setTimeout(() => (left > LONGEST ? wait(due - wallTime()) : guard(callback, undefined, undefined)), Math.min(left, LONGEST));
  };
  wait(millis);
  return () => clearTimeout(timer);
}

/** Runs every so many milliseconds of real time. Returns what stops it. */
export function everyMillis(millis: number, callback: () => void): () => void {
  const timer = setInterval(() => guard(callback, undefined, undefined), millis);
  return () => clearInterval(timer);
}

/** Ends after that many frames. */
export function waitFrames(count: number): Promise<void> {
  return new Promise((resolve) => {
    let left = count;
    const owner = {};
    scheduler.schedule(owner, () => {
      left -= 1;
      if (left > 0) return;
      scheduler.cancel(owner);
      resolve();
    });
  });
}
