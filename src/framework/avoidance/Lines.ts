import type { Point } from '../../engine';
import { Vector2 } from './Vector2';

/** A limit on velocities: those on the left of the line are permitted. The direction has length 1. */
export class Line {
  readonly point = new Vector2();
  readonly direction = new Vector2();

  /** Distance of a velocity from the line: above 0 on the forbidden side, below 0 on the permitted one. */
  excess({ x, y }: Readonly<Point>): number {
    const { point, direction } = this;
    return direction.x * (point.y - y) - direction.y * (point.x - x);
  }
}

/** A list of lines whose objects are reused in every step. */
export class Lines {
  length = 0;
  readonly #lines: Line[] = [];

  at(index: number): Line {
    return this.#lines[index] as Line;
  }

  /** Adds a line through (x, y) in the direction (dx, dy). */
  add(x: number, y: number, dx: number, dy: number): void {
    const line = this.#lines[this.length] ?? new Line();
    line.point.set(x, y);
    line.direction.set(dx, dy);
    this.#lines[this.length] = line;
    this.length += 1;
  }
}
