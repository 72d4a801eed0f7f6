import { wallTime } from './clock';
import { guard } from './guard';
import { scheduler } from './Scheduler';

// Devices stop their timers while they sleep. So the clock is checked at least this often, in milliseconds.
// Someone may set it back, so a wait never grows.
const LONGEST = 60_000;

/** Runs `callback` once after `millis` of real time, whether or not the game is on screen. Returns a function that cancels it. */
export function afterMillis(millis: number, callback: () => void): () => void {
  const due = wallTime() + millis;
  let timer: ReturnType<typeof setTimeout>;
  const wait = (left: number): void => {
    const check = (): void => (left > LONGEST ? wait(Math.min(due - wallTime(), left - LONGEST)) : guard(callback));
    timer = setTimeout(check, Math.min(left, LONGEST));
  };
  wait(millis);
  return () => clearTimeout(timer);
}

/** Resolves after `count` frames. */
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
