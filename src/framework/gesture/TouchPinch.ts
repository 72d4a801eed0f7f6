import type { Point } from '../../engine';
import type { TouchStatus } from './Toucher';

const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

/** Measures the distance between the first two fingers. */
export class TouchPinch {
  pinchFirst: TouchStatus | null = null;
  pinchSecond: TouchStatus | null = null;
  /** Distance at the start of the pinch; 0 until the first move. */
  startPinchDist = 0;
  lastPinchDist = 0;
  pinchDist = 0;
  pinchCenter: Point = { x: 0, y: 0 };

  canPinch(): boolean {
    return this.pinchFirst !== null && this.pinchSecond !== null;
  }

  onTouchStart(touch: TouchStatus): void {
    if (!this.pinchFirst) this.pinchFirst = touch;
    else this.pinchSecond ??= touch;
    this.startPinchDist = 0;
  }

  onTouchEnd(touch: TouchStatus): void {
    if (touch === this.pinchFirst) this.pinchFirst = null;
    else if (touch === this.pinchSecond) this.pinchSecond = null;
  }

  /** Call this after a move. Returns whether there is a new distance to report; the first move only measures the distance at the start. */
  onPinch(): boolean {
    const { pinchFirst: first, pinchSecond: second } = this;
    if (!first || !second) return false;
    if (!this.startPinchDist) {
      this.startPinchDist = this.pinchDist = distance(first.startScreenPos, second.startScreenPos);
      return false;
    }
    const [a, b] = [first.screenPos, second.screenPos];
    this.lastPinchDist = this.pinchDist;
    this.pinchDist = distance(a, b);
    this.pinchCenter = { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
    return true;
  }

  dispose(): void {
    this.pinchFirst = this.pinchSecond = null;
    this.startPinchDist = this.lastPinchDist = this.pinchDist = 0;
  }
}
