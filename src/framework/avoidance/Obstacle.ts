import type { Point } from '../../engine';

/** A corner of an obstacle, and the edge from it to the next one. What is solid lies on the left of the edge. */
export interface Obstacle {
  readonly point: Readonly<Point>;
  next: Obstacle;
  previous: Obstacle;
  /** Of the edge, with length 1. */
  readonly direction: Readonly<Point>;
  readonly convex: boolean;
}

/** Positive when `c` lies to the left of the line from `a` to `b`. */
export const leftOf = (a: Readonly<Point>, b: Readonly<Point>, c: Readonly<Point>): number =>
  (a.x - c.x) * (b.y - a.y) - (a.y - c.y) * (b.x - a.x);

/** Corners of a solid polygon, counter-clockwise; two of them are a wall without thickness. */
export function makeObstacle(vertices: readonly Readonly<Point>[]): Obstacle[] {
  const at = (i: number): Readonly<Point> => vertices[(i + vertices.length) % vertices.length] as Point;
  const corners = vertices.map((point, i) => {
    const next = at(i + 1);
    const length = Math.hypot(next.x - point.x, next.y - point.y);
    return {
      point: { x: point.x, y: point.y },
      direction: { x: (next.x - point.x) / length, y: (next.y - point.y) / length },
      convex: vertices.length === 2 || leftOf(at(i - 1), point, next) >= 0,
    } as Obstacle;
  });
  corners.forEach((corner, i) => {
    corner.next = corners[(i + 1) % corners.length] as Obstacle;
    corner.next.previous = corner;
  });
  return corners;
}
