import type { GameNode } from '../core/GameNode';
import type { Point } from '../core/Vec2';
import { Vec2 } from '../core/Vec2';

export type FingerEventType = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/** A finger on the screen. Places are in design units, from the bottom left. */
export interface Finger extends Point {
  /** The lowest number that was free at the start of the touch; a mouse is 0. */
  readonly id: number;
  readonly startX: number;
  readonly startY: number;
}

/** A touch event, as nodes get it. */
export class FingerEvent {
  /** The node that was hit when the finger came down. */
  readonly target: GameNode;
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
  }

  get id(): number {
    return this.#finger.id;
  }

  /** A new copy at each read, like `startLocation` and `delta`. */
  get location(): Vec2 {
    return new Vec2(this.#finger.x, this.#finger.y);
  }

  get startLocation(): Vec2 {
    return new Vec2(this.#finger.startX, this.#finger.startY);
  }

  /** Movement since the finger's last event. */
  get delta(): Vec2 {
    return new Vec2(this.#delta.x, this.#delta.y);
  }

  /** Ends the event: nodes further up do not get it. */
  stop(): void {
    this.isStopped = true;
  }
}
