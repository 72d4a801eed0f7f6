import { type Point, Vec2 } from '../../engine';

/** Unit vector from one point to the other. If both are the same, it leads up the field. */
export function towards(from: Point, to: Point): Vec2 {
  const way = new Vec2(to.x - from.x, to.y - from.y).normalize();
  return way.x || way.y ? way : way.set(0, -1);
}
