import { frame } from './clock';
import { guard } from './guard';

/** Owner of timers. They stand still while `asleep` is true, as for a component whose node is inactive. */
type TimerOwner = object & { readonly asleep?: boolean };

type Callback = (dt: number) => void;

interface Timer {
  owner: TimerOwner;
  owned: Owned;
  callback: Callback;
  interval: number;
  /** Remaining runs. */
  left: number;
  /** Seconds until the next run. */
  wait: number;
  /** Seconds since the last run, handed to the callback. */
  since: number;
  born: number;
  dead: boolean;
}

interface Owned {
  timers: Timer[];
  paused: boolean;
}

/** Repeat count of a timer without end. */
const FOREVER = Number.POSITIVE_INFINITY;

/** Timers in frame time, each belonging to an owner that can pause or cancel all of its own. */
export class Scheduler {
  #timers: Timer[] = [];
  readonly #owners = new Map<TimerOwner, Owned>();

  /**
   * Runs `callback` after `delay` seconds (without one: after an interval), then `repeat` more times.
   * Scheduling a function again for the same owner starts it anew.
   */
  schedule(owner: TimerOwner, callback: Callback, interval = 0, repeat = FOREVER, delay?: number): void {
    this.unschedule(owner, callback);
    let owned = this.#owners.get(owner);
    if (!owned) {
      owned = { timers: [], paused: false };
      this.#owners.set(owner, owned);
    }
    const timer: Timer = {
      owner,
      owned,
      callback,
      interval: Math.max(0, interval),
      left: repeat + 1,
      wait: Math.max(0, delay || interval),
      since: 0,
      born: frame.count,
      dead: false,
    };
    this.#timers.push(timer);
    owned.timers.push(timer);
  }

  scheduleOnce(owner: TimerOwner, callback: Callback, delay = 0): void {
    this.schedule(owner, callback, 0, 0, delay);
  }

  unschedule(owner: TimerOwner, callback: Callback): void {
    const timer = this.#owners.get(owner)?.timers.find((t) => t.callback === callback);
    if (timer) this.#end(timer);
  }

  /** Ends every timer of the owner and forgets its pause. */
  cancel(owner: TimerOwner): void {
    const owned = this.#owners.get(owner);
    if (!owned) return;
    for (const timer of owned.timers) timer.dead = true;
    this.#owners.delete(owner);
  }

  /** Also pauses timers that the owner starts later. */
  pause(owner: TimerOwner): void {
    const owned = this.#owners.get(owner);
    if (owned) owned.paused = true;
    else this.#owners.set(owner, { timers: [], paused: true });
  }

  resume(owner: TimerOwner): void {
    const owned = this.#owners.get(owner);
    if (!owned) return;
    owned.paused = false;
    if (!owned.timers.length) this.#owners.delete(owner);
  }

  update(dt: number): void {
    const timers = this.#timers;
    const count = timers.length;
    for (let i = 0; i < count; i++) {
      const timer = timers[i] as Timer;
      if (timer.dead || timer.born === frame.count || timer.owner.asleep || timer.owned.paused) continue;
      timer.wait -= dt;
      timer.since += dt;
      if (timer.wait > 1e-9) continue;
      const { since } = timer;
      timer.since = 0;
      // At most one run a frame. Time left over counts for the next run.
      timer.wait = Math.max(timer.wait + timer.interval, 0);
      timer.left -= 1;
      if (timer.left <= 0) this.#end(timer);
      guard(timer.callback, timer.owner, since);
    }
    if (timers.some((t) => t.dead)) this.#timers = timers.filter((t) => !t.dead);
  }

  #end(timer: Timer): void {
    timer.dead = true;
    const { owned } = timer;
    owned.timers.splice(owned.timers.indexOf(timer), 1);
    if (!owned.timers.length && !owned.paused) this.#owners.delete(timer.owner);
  }
}

export const scheduler = new Scheduler();
