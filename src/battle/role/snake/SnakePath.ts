import { bearing, clamp } from '../../../engine';

/** A point on the path, and the direction of the path there, in degrees from the right. */
export interface PathPlace {
  x: number;
  y: number;
  angle: number;
}

/** Path of the dragon, made of straight pieces. */
export class SnakePath {
  readonly #points: (readonly [x: number, y: number])[] = [];
  /** Distance from the start to each point. */
  readonly #lengths: number[] = [];

  setSnakePath(points: readonly (readonly number[])[]): void {
    this.#points.length = this.#lengths.length = 0;
    for (const [x = 0, y = 0] of points) {
      const [lastX, lastY] = this.#points.at(-1) ?? [x, y];
      this.#lengths.push(this.length + Math.hypot(x - lastX, y - lastY));
      this.#points.push([x, y]);
    }
  }

  get length(): number {
    return this.#lengths.at(-1) ?? 0;
  }

  /** Positions outside the path are limited to its ends. */
  locate(pos: number, out: PathPlace): void {
    const next = this.#lengths.findIndex((length) => length >= pos);
    const index = Math.max(1, next < 0 ? this.#points.length - 1 : next);
    const [[x = 0, y = 0] = [], [endX = 0, endY = 0] = []] = [this.#points[index - 1], this.#points[index]];
    const [begin = 0, end = 0] = [this.#lengths[index - 1], this.#lengths[index]];
    const part = end > begin ? clamp((pos - begin) / (end - begin), 0, 1) : 0;
    out.x = x + part * (endX - x);
    out.y = y + part * (endY - y);
    out.angle = bearing(endX - x, endY - y);
  }
}
