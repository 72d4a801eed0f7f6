import type { Point } from '../../engine';

/** Follows the first two fingers. */
export class TouchPinch {
  pinchCenter: Point = { x: 0, y: 0 };
  pinchDist = 0;
  lastPinchDist = 0;
  /** Where the fingers are; the handler moves these points. */
  readonly #fingers = new Map<number, { start: Point; place: Point }>();
  #primed = false;

  canPinch(): boolean {
    return this.#fingers.size === 2;
  }

  onTouchStart(id: number, start: Point, place: Point): void {
    if (!this.canPinch()) this.#fingers.set(id, { start, place });
    this.#primed = false;
  }

  onTouchEnd(id: number): void {
    this.#fingers.delete(id);
  }

  /** After a move: whether there is a change of distance to tell. The first move only takes the distance at the start. */
  onPinch(): boolean {
    const [first, second] = this.#fingers.values();
    if (!first || !second) return false;
    const from = this.#primed ? [first.place, second.place] : [first.start, second.start];
    const [a, b] = from as [Point, Point];
    this.lastPinchDist = this.pinchDist;
    this.pinchDist = Math.hypot(a.x - b.x, a.y - b.y);
    this.pinchCenter = { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
    const told = this.#primed;
    this.#primed = true;
    return told;
  }

  dispose(): void {
    this.#fingers.clear();
    this.#primed = false;
  }
}
