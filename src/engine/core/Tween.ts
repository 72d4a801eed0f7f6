import { frame } from './clock';
import type { EaseName } from './easing';
import { easings } from './easing';
import { guard } from './guard';
import type { Point } from './Vec2';

/** Any object with number properties. Its tweens end when `isValid` is false, and wait while `asleep` is true. */
export type TweenTarget = object & {
  readonly isValid?: boolean;
  readonly asleep?: boolean;
};

type Ease = EaseName | ((t: number) => number);
type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

interface Step {
  seconds: number;
  begin?(): void;
  /** `t` runs from 0 to 1, eased. */
  move?(t: number): void;
  ease: (t: number) => number;
  end?(): void;
  /** Tweens that run at the same time; the step lasts as long as the longest. */
  beside?: Running[];
}

/** A tween without the type of its target. */
interface Running {
  readonly target: TweenTarget;
  readonly onStep?: () => void;
  readonly born: number;
  done: boolean;
  advance(dt: number): number;
  rewind(): void;
}

const linear = (t: number): number => t;
const easeOf = (ease?: Ease): ((t: number) => number) => (typeof ease === 'function' ? ease : ease ? easings[ease] : linear);

/** A chain of steps that changes the numbers of one target. Build it, then `start` it. */
export class Tween<T extends TweenTarget> {
  readonly target: T;
  /** Runs each frame after the values were set. */
  onStep?: () => void;
  born = 0;
  done = false;
  readonly #steps: Step[] = [];
  #runs = 1;
  /** Number of finished runs. */
  #ran = 0;
  #index = 0;
  #time = 0;
  #begun = false;

  constructor(target: T) {
    this.target = target;
  }

  /** Changes the target's numbers to these values. */
  to(seconds: number, values: Numbers<T>, ease?: Ease): this {
    return this.#change(seconds, values, false, ease);
  }

  /** Changes the target's numbers by these values. Several such tweens on one target add up. */
  by(seconds: number, values: Numbers<T>, ease?: Ease): this {
    return this.#change(seconds, values, true, ease);
  }

  /** Moves x and y along a curve through one or two control points to the last point. */
  curve(seconds: number, points: [Point, Point] | [Point, Point, Point]): this {
    const target = this.target as unknown as Point;
    let x = 0;
    let y = 0;
    const at = (t: number, p0: number, p: number[]): number => {
      const u = 1 - t;
      const [a = 0, b = 0, c = 0] = p;
      return p.length === 2
        ? u * u * p0 + 2 * u * t * a + t * t * b
        : u * u * u * p0 + 3 * u * u * t * a + 3 * u * t * t * b + t * t * t * c;
    };
    const xs = points.map((p) => p.x);
    const ys = points.map((p) => p.y);
    this.#steps.push({
      seconds,
      ease: linear,
      begin: () => {
        x = target.x;
        y = target.y;
      },
      move: (t) => {
        target.x = at(t, x, xs);
        target.y = at(t, y, ys);
      },
    });
    return this;
  }

  delay(seconds: number): this {
    this.#steps.push({ seconds, ease: linear });
    return this;
  }

  call(callback: () => void): this {
    this.#steps.push({ seconds: 0, ease: linear, end: callback });
    return this;
  }

  /** Runs other tweens at the same time. They must not have been started. */
  parallel(...tweens: Running[]): this {
    this.#steps.push({ seconds: 0, ease: linear, beside: tweens });
    return this;
  }

  /** Runs all steps added so far `times` times. Steps added later run once. */
  repeat(times: number): this {
    const inner = new Tween(this.target);
    inner.#steps.push(...this.#steps.splice(0));
    inner.#runs = times;
    return this.parallel(inner);
  }

  forever(): this {
    return this.repeat(Number.POSITIVE_INFINITY);
  }

  start(): this {
    this.born = frame.count;
    tweens.add(this);
    return this;
  }

  stop(): void {
    this.done = true;
  }

  /** Lets `dt` seconds pass. Returns what was left over when the tween ended, else 0. */
  advance(dt: number): number {
    let left = dt;
    while (!this.done) {
      const step = this.#steps[this.#index];
      if (!step) {
        this.#ran += 1;
        if (this.#ran >= this.#runs) {
          this.done = true;
          return left;
        }
        this.#restart();
        // A chain without length would run for ever within this frame.
        if (left <= 0 || left === dt) return 0;
        continue;
      }
      if (!this.#begun) {
        this.#begun = true;
        this.#time = 0;
        step.begin?.();
      }
      if (step.beside) {
        const rest = this.#advanceBeside(step.beside, left);
        if (rest < 0) return 0;
        left = rest;
      } else {
        this.#time += left;
        const over = this.#time - step.seconds;
        const ended = over > -1e-9;
        step.move?.(step.ease(ended ? 1 : this.#time / step.seconds));
        if (!ended) return 0;
        left = Math.max(0, over);
        if (step.end) guard(step.end);
      }
      this.#index += 1;
      this.#begun = false;
    }
    return 0;
  }

  /** Time left over by the longest of the tweens, or −1 while one still runs. */
  #advanceBeside(beside: Running[], dt: number): number {
    let rest = dt;
    let running = false;
    for (const tween of beside) {
      if (tween.done) continue;
      const left = tween.advance(dt);
      if (tween.done) rest = Math.min(rest, left);
      else running = true;
    }
    return running ? -1 : rest;
  }

  /** Resets the tween, as if it had never run. */
  rewind(): void {
    this.#ran = 0;
    this.done = false;
    this.#restart();
  }

  #restart(): void {
    this.#index = 0;
    this.#begun = false;
    for (const step of this.#steps) for (const tween of step.beside ?? []) tween.rewind();
  }

  #change(seconds: number, values: Numbers<T>, relative: boolean, ease?: Ease): this {
    const target = this.target as unknown as Record<string, number>;
    const keys = Object.keys(values);
    const goals = keys.map((key) => (values as Record<string, number>)[key] as number);
    const from = keys.map(() => 0);
    this.#steps.push({
      seconds,
      ease: easeOf(ease),
      begin: () => {
        for (let i = 0; i < keys.length; i++) from[i] = relative ? 0 : (target[keys[i] as string] as number);
      },
      move: (t) => {
        for (let i = 0; i < keys.length; i++) {
          const key = keys[i] as string;
          const goal = goals[i] as number;
          if (relative) {
            // `from` holds what this step has added already.
            target[key] = (target[key] as number) + goal * t - (from[i] as number);
            from[i] = goal * t;
          } else {
            target[key] = (from[i] as number) + (goal - (from[i] as number)) * t;
          }
        }
      },
    });
    return this;
  }
}

/** All running tweens, in order of starting. */
class Tweens {
  #running: Running[] = [];
  readonly #byTarget = new Map<TweenTarget, Running[]>();
  /** Targets whose tweens are paused. That includes tweens started later. */
  readonly #paused = new WeakSet<TweenTarget>();

  add(tween: Running): void {
    this.#running.push(tween);
    const list = this.#byTarget.get(tween.target);
    if (list) list.push(tween);
    else this.#byTarget.set(tween.target, [tween]);
  }

  stop(target: TweenTarget): void {
    for (const tween of this.#byTarget.get(target) ?? []) tween.done = true;
    this.#byTarget.delete(target);
  }

  pause(target: TweenTarget): void {
    this.#paused.add(target);
  }

  resume(target: TweenTarget): void {
    this.#paused.delete(target);
  }

  has(target: TweenTarget): boolean {
    return this.#byTarget.get(target)?.some((t) => !t.done) === true;
  }

  update(dt: number): void {
    const running = this.#running;
    const count = running.length;
    let ended = false;
    for (let i = 0; i < count; i++) {
      const tween = running[i] as Running;
      const { target } = tween;
      if (target.isValid === false) tween.done = true;
      if (!tween.done && tween.born !== frame.count && !target.asleep && !this.#paused.has(target)) {
        this.#advance(tween, dt);
      }
      if (tween.done) {
        ended = true;
        this.#forget(tween);
      }
    }
    if (ended) this.#running = running.filter((t) => !t.done);
  }

  #advance(tween: Running, dt: number): void {
    try {
      tween.advance(dt);
      tween.onStep?.();
    } catch (error) {
      // The tween would fail again in every frame.
      tween.done = true;
      console.error('a tween failed:', error);
    }
  }

  #forget(tween: Running): void {
    const list = this.#byTarget.get(tween.target);
    const index = list?.indexOf(tween) ?? -1;
    if (!list || index < 0) return;
    list.splice(index, 1);
    if (!list.length) this.#byTarget.delete(tween.target);
  }
}

export const tweens = new Tweens();

/** Begins a chain of steps: `tween(node).to(0.2, { x: 10 }, 'backOut').call(done).start()`. */
export const tween = <T extends TweenTarget>(target: T): Tween<T> => new Tween(target);
export const stopTweens = (target: TweenTarget): void => tweens.stop(target);
/** Holds the tweens of the target itself, not those of its children, until `resumeTweens`. */
export const pauseTweens = (target: TweenTarget): void => tweens.pause(target);
export const resumeTweens = (target: TweenTarget): void => tweens.resume(target);
export const isTweening = (target: TweenTarget): boolean => tweens.has(target);
