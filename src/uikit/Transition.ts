import { attempt, type EaseName, easings, frame, phases } from '../engine';
import { between } from './between';
import type { PropertyName, Track, TransitionData } from './format';
import type { KitComponent } from './KitComponent';
import type { KitObject } from './KitObject';
import { unrecorded } from './PageRules';

const running = new Set<Transition>();
phases.animate.push((dt) => {
  for (const transition of running) transition.advance(dt);
});

const FOREVER = -1;

/** Keys of one property of one object, with the value set in the last frame. */
class Line {
  readonly end: number;
  readonly #object: KitObject;
  readonly #property: PropertyName;
  readonly #keys: Track['keys'];
  readonly #displaces: boolean;
  #last: unknown;

  constructor(object: KitObject, track: Track) {
    this.#object = object;
    this.#property = track.property;
    this.#keys = track.keys;
    this.#displaces = track.relative === true && (track.property === 'x' || track.property === 'y');
    this.end = track.keys.at(-1)?.time ?? 0;
  }

  forget(): void {
    this.#last = undefined;
  }

  show(time: number): void {
    const value = this.#at(time);
    if (value === undefined || value === this.#last || this.#object.isDisposed) return;
    this.#last = value;
    const object = this.#object;
    if (!this.#displaces) object.setProperty(this.#property, value);
    else if (this.#property === 'x') object.displace(value as number, object.displacedY);
    else object.displace(object.displacedX, value as number);
  }

  /** Undefined before the first key. */
  #at(time: number): unknown {
    const keys = this.#keys;
    let index = keys.length - 1;
    while (index >= 0 && (keys[index] as Track['keys'][number]).time > time + 1e-6) index--;
    const from = keys[index];
    const to = keys[index + 1];
    if (!from) return undefined;
    if (!to || typeof from.value !== 'number' || typeof to.value !== 'number') return from.value;
    const t = (time - from.time) / (to.time - from.time);
    const ease = easings[(to.ease ?? 'linear') as EaseName] ?? easings.linear;
    return between(this.#property, from.value, to.value, ease(t));
  }
}

/** An animation that the package describes. It goes on while its component is hidden, and ends when the component is disposed. */
export class Transition {
  readonly name: string;
  /** Starts whenever the component appears. */
  readonly auto: boolean;
  readonly #component: KitComponent;
  readonly #data: TransitionData;
  readonly #lines: Line[];
  readonly #length: number;
  readonly #hooks = new Map<string, () => void>();
  #time = 0;
  #left = 0;
  #wait = 0;
  #begun = false;
  #born = 0;
  #onEnd: (() => void) | null = null;
  #disposed = false;

  constructor(component: KitComponent, data: TransitionData) {
    this.name = data.name;
    this.auto = data.auto === true;
    this.#component = component;
    this.#data = data;
    this.#lines = data.tracks.flatMap((track) => {
      const object = track.child < 0 ? component : component.children[track.child];
      return object && track.keys.length ? [new Line(object, track)] : [];
    });
    this.#length = Math.max(0, ...this.#lines.map((line) => line.end), ...Object.values(data.labels ?? {}));
  }

  get isPlaying(): boolean {
    return running.has(this);
  }

  /** Plays from the beginning. `times`: −1 for ever; default: the package's number. `onEnd` runs only if the transition is not stopped. */
  play(onEnd?: (() => void) | null, times?: number, delay = 0): void {
    if (this.#disposed) return;
    this.#onEnd = onEnd ?? null;
    this.#left = times || this.#data.times || 1;
    this.#wait = delay;
    this.#time = 0;
    this.#begun = false;
    this.#born = frame.count;
    for (const line of this.#lines) line.forget();
    running.add(this);
    if (delay <= 0) this.#begin();
  }

  /** Jumps to the last keys. `onEnd` does not run. */
  stop(): void {
    if (!running.delete(this)) return;
    this.#onEnd = null;
    this.#show(this.#length);
  }

  /** Stops in the present state. `onEnd` does not run. */
  halt(): void {
    running.delete(this);
    this.#onEnd = null;
  }

  /** Sets the callback for a label of the package. It runs each time the label is passed; null removes it. */
  setHook(label: string, callback: (() => void) | null): void {
    if (callback) this.#hooks.set(label, callback);
    else this.#hooks.delete(label);
  }

  clearHooks(): void {
    this.#hooks.clear();
  }

  dispose(): void {
    this.halt();
    this.clearHooks();
    this.#disposed = true;
  }

  advance(dt: number): void {
    // A transition that begins during a frame moves from the next one on.
    if (this.#born === frame.count) return;
    let left = dt;
    if (this.#wait > 0) {
      this.#wait -= left;
      if (this.#wait > 1e-9) return;
      left = -this.#wait;
      this.#wait = 0;
    }
    if (!this.#begun) this.#begin();
    const before = this.#time;
    this.#time = before + left;
    if (this.#time < this.#length - 1e-9) {
      this.#show(this.#time);
      this.#callHooks(before, this.#time);
      return;
    }
    const over = this.#time - this.#length;
    this.#show(this.#length);
    this.#callHooks(before, this.#length + 1);
    // A hook may have stopped or restarted the transition.
    if (!running.has(this) || this.#time !== this.#length + over) return;
    if (this.#left !== FOREVER) this.#left -= 1;
    if (this.#left !== 0) {
      this.#time = this.#length > 0 ? over % this.#length : 0;
      this.#callHooks(-1, this.#time);
      return;
    }
    running.delete(this);
    const onEnd = this.#onEnd;
    this.#onEnd = null;
    if (onEnd && !this.#component.isDisposed) attempt(`the end of "${this.name}"`, onEnd);
  }

  #begin(): void {
    this.#begun = true;
    this.#show(0);
    this.#callHooks(-1, 0);
  }

  #show(time: number): void {
    unrecorded(() => {
      for (const line of this.#lines) line.show(time);
    });
  }

  /** Runs the hooks of labels after `from`, up to `to`. */
  #callHooks(from: number, to: number): void {
    if (!this.#hooks.size) return;
    for (const [label, time] of Object.entries(this.#data.labels ?? {})) {
      if (time > from && time <= to) attempt(`the hook "${label}" of "${this.name}"`, () => this.#hooks.get(label)?.());
    }
  }
}
