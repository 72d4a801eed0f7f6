import type { Point } from '../../engine';
import { RVOMath } from './RVOMath';
import { Vector2 } from './Vector2';

/** A corner of an obstacle, and the edge from it to the next one. The solid side is on the left of the edge. */
export class Obstacle {
  next: Obstacle = this;
  previous: Obstacle = this;

  constructor(
    readonly point: Vector2,
    /** Direction of the edge, with length 1. */
    readonly direction: Vector2,
    readonly convex: boolean,
    /** Index in the simulator's list. */
    readonly id: number,
  ) {}

  /** Inserts a corner between this one and the next. */
  insert(corner: Obstacle): void {
    corner.previous = this;
    corner.next = this.next;
    this.next.previous = corner;
    this.next = corner;
  }
}

/** Corners of a solid polygon, counter-clockwise; two of them are a wall without thickness. Numbered from `id` on. */
export function makeObstacle(vertices: readonly Readonly<Point>[], id: number): Obstacle[] {
  const at = (i: number): Readonly<Point> => vertices[(i + vertices.length) % vertices.length] as Point;
  const corners = vertices.map(({ x, y }, i) => {
    const next = at(i + 1);
    const convex = vertices.length === 2 || RVOMath.leftOf(at(i - 1), { x, y }, next) >= 0;
    return new Obstacle(new Vector2(x, y), RVOMath.normalize({ x: next.x - x, y: next.y - y }), convex, id + i);
  });
  corners.reduce((last, corner) => {
    last.insert(corner);
    return corner;
  });
  return corners;
}
