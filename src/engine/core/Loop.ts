import { frame, wallTime } from './clock';
import { GameNode } from './GameNode';
import { guard } from './guard';
import { scheduler } from './Scheduler';
import { tweens } from './Tween';
import { updates } from './updates';

/** Phases of a frame, in this order. Other parts of the engine add their hooks to them. */
export const phases = {
  /** After the tweens: skeletons, clips, transitions, the inertia of lists. */
  animate: [] as ((dt: number) => void)[],
  /** Layouts, relations and text sizes that are out of date. */
  layout: [] as ((dt: number) => void)[],
  contacts: [] as ((dt: number) => void)[],
  /** The destroyed nodes have been freed: a new scene may start. */
  scene: [] as ((dt: number) => void)[],
  draw: [] as ((dt: number) => void)[],
};

/** One frame. The order is fixed: game code relies on it. */
export function step(dt: number): void {
  frame.count += 1;
  frame.dt = dt;
  frame.seconds += dt;
  frame.millis = Math.max(frame.millis + 16, Math.floor(wallTime()));
  updates.run(dt);
  scheduler.update(dt);
  tweens.update(dt);
  run(phases.animate, dt);
  run(phases.layout, dt);
  run(phases.contacts, dt);
  GameNode.freeDestroyed();
  run(phases.scene, dt);
  run(phases.draw, dt);
}

function run(hooks: ((dt: number) => void)[], dt: number): void {
  for (const hook of hooks) guard(hook, undefined, dt);
}

const FRAME = 1000 / 60;
/** Milliseconds after which a gap is no slow frame: the device has slept, or a message of the browser has held the page. */
const SLEEP = 1000;

/** Drives `step` with the display, at most 60 times a second. */
class Loop {
  #last = 0;
  #due = 0;
  #request = 0;
  #fresh = true;

  get isRunning(): boolean {
    return this.#request !== 0;
  }

  start(): void {
    if (this.#request) return;
    this.#fresh = true;
    this.#request = requestAnimationFrame(this.#tick);
  }

  stop(): void {
    cancelAnimationFrame(this.#request);
    this.#request = 0;
  }

  /** The next frame counts as 1/60 s, however long it takes: for instance after a scene has loaded. */
  skipGap(): void {
    this.#fresh = true;
  }

  readonly #tick = (now: number): void => {
    this.#request = requestAnimationFrame(this.#tick);
    // Timestamps jitter by a millisecond or two; without tolerance whole frames would be lost.
    if (!this.#fresh && now < this.#due - 3) return;
    // Counted on from the last due time, so that a display of 90 or 144 Hz comes to 60 on average.
    this.#due = this.#fresh ? now + FRAME : Math.max(this.#due + FRAME, now);
    const gap = now - this.#last;
    const dt = this.#fresh || gap > SLEEP ? 1 / 60 : gap / 1000;
    this.#last = now;
    this.#fresh = false;
    step(dt);
  };
}

export const loop = new Loop();
