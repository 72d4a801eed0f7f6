import type { Collider } from '../contact/Collider';
import type { GameNode } from './GameNode';
import { guard } from './guard';
import { scheduler } from './Scheduler';
import { stopTweens } from './Tween';
import { updates } from './updates';

export type ComponentClass<T extends Component = Component> = abstract new (...args: never[]) => T;

let count = 0;

/** Behaviour attached to a node. Its hooks run as the node appears, updates and goes. */
export abstract class Component {
  readonly uuid = `c${++count}`;
  node!: GameNode;
  #enabled = true;
  #loaded = false;
  #awake = false;
  #started = false;
  #ended = false;

  /** Runs once, within the call that first makes the node active. */
  onLoad(): void {}
  /** Runs each time the component, its node or a node above it is switched on. */
  onEnable(): void {}
  /** Runs once, in the frame after the first `onEnable`. */
  start(): void {}
  /** Runs every frame. Leave it undefined if there is nothing to do. */
  update?(dt: number): void;
  onDisable(): void {}
  /** Runs when the node is freed, even if the node was never shown. */
  onDestroy(): void {}
  /** Runs once for each contact, on both nodes. */
  onCollisionEnter?(other: Collider, self: Collider): void;
  /** Runs within the call that switches off, pools or destroys one of the two nodes. */
  onCollisionExit?(other: Collider, self: Collider): void;

  get isValid(): boolean {
    return !this.#ended && this.node?.isValid === true;
  }

  /** Timers stand still while the node is inactive. */
  get asleep(): boolean {
    return !this.node?.activeInTree;
  }

  get enabled(): boolean {
    return this.#enabled;
  }

  set enabled(value: boolean) {
    if (value === this.#enabled) return;
    this.#enabled = value;
    if (this.#loaded) this.sync();
  }

  getComponent<T extends Component>(type: ComponentClass<T>): T | null {
    return this.node.getComponent(type);
  }

  schedule(callback: (dt: number) => void, interval = 0, repeat?: number, delay?: number): void {
    // A response may arrive after the component was destroyed.
    if (this.#ended) return;
    scheduler.schedule(this, callback, interval, repeat, delay);
  }

  scheduleOnce(callback: (dt: number) => void, delay = 0): void {
    this.schedule(callback, 0, 0, delay);
  }

  unschedule(callback: (dt: number) => void): void {
    scheduler.unschedule(this, callback);
  }

  pauseTimers(): void {
    scheduler.pause(this);
  }

  resumeTimers(): void {
    scheduler.resume(this);
  }

  cancelTimers(): void {
    scheduler.cancel(this);
  }

  /** Takes the component off its node, within the call. */
  destroy(): void {
    this.node.removeComponent(this);
  }

  // ---- called by the node and the loop ----

  get isStarted(): boolean {
    return this.#started;
  }

  /** Runs before any component of the node is disabled. Colliders end their contacts here. */
  part?(): void;

  load(): void {
    if (this.#loaded) return;
    this.#loaded = true;
    guard(this.onLoad, this);
  }

  /** Runs `onEnable` or `onDisable` if component or node have changed their state. */
  sync(): void {
    const awake = this.#enabled && this.#loaded && this.node.activeInTree;
    if (awake === this.#awake) return;
    this.#awake = awake;
    if (awake) {
      updates.add(this);
      guard(this.onEnable, this);
    } else {
      updates.remove(this);
      guard(this.onDisable, this);
    }
  }

  runStart(): void {
    if (this.#started || !this.#awake) return;
    this.#started = true;
    guard(this.start, this);
  }

  end(): void {
    if (this.#ended) return;
    this.#ended = true;
    scheduler.cancel(this);
    stopTweens(this);
    guard(this.onDestroy, this);
  }
}
