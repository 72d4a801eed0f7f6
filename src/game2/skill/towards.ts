import { type Point, Vec2 } from '../../engine';

/** Direction from one point to the other, of length 1. Where both are one it leads up the field. */
export function towards(from: Point, to: Point): Vec2 {
  const way = new Vec2(to.x - from.x, to.y - from.y).normalize();
  return way.x || way.y ? way : way.set(0, -1);
}
