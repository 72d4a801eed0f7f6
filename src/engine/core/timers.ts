import { wallTime } from './clock';
import { guard } from './guard';
import { scheduler } from './Scheduler';

// A device stops its timers while it sleeps: the clock is looked at again at least this often.
const LONGEST = 60_000;

/** Runs once after so many milliseconds of real time, whether or not the game is on screen. Returns what stops it. */
export function afterMillis(millis: number, callback: () => void): () => void {
  const due = wallTime() + millis;
  let timer: ReturnType<typeof setTimeout>;
  const wait = (left: number): void => {
    timer = setTimeout(() => (left > LONGEST ? wait(due - wallTime()) : guard(callback)), Math.min(left, LONGEST));
  };
  wait(millis);
  return () => clearTimeout(timer);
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
