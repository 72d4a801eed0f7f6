import type { GameNode } from '../core/GameNode';
import type { Point } from '../core/Vec2';
import { Vec2 } from '../core/Vec2';

export type FingerEventType = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/** A finger on the screen. Places are in design units, from the bottom left. */
export interface Finger extends Point {
  /** The lowest number that was free when it came down; a mouse is 0. */
  readonly id: number;
  readonly startX: number;
  readonly startY: number;
}

/** What a finger does, as nodes hear it. */
export class FingerEvent {
  /** The node that was hit when the finger came down. */
  readonly target: GameNode;
  /** The node whose listeners are being called. */
  currentTarget: GameNode;
  isStopped = false;
  readonly #finger: Finger;
  readonly #delta: Point;

  constructor(
    readonly type: FingerEventType,
    finger: Finger,
    delta: Point,
    /** Every finger on the screen, one that is just lifting included. */
    readonly touches: readonly Finger[],
    target: GameNode,
  ) {
    this.#finger = { ...finger };
    this.#delta = delta;
    this.target = target;
    this.currentTarget = target;
  }

  get id(): number {
    return this.#finger.id;
  }

  /** A copy at each reading, free to be changed; so are the other two. */
  get location(): Vec2 {
    return new Vec2(this.#finger.x, this.#finger.y);
  }

  get startLocation(): Vec2 {
    return new Vec2(this.#finger.startX, this.#finger.startY);
  }

  /** Way since the finger's last event. */
  get delta(): Vec2 {
    return new Vec2(this.#delta.x, this.#delta.y);
  }

  /** Nodes further up hear nothing of it. */
  stop(): void {
    this.isStopped = true;
  }
}
