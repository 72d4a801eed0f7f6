import type { Point } from './Vec2';

/** Whether two segments cross or touch, end points included. */
export function segmentsMeet(a: Point, b: Point, c: Point, d: Point): boolean {
  const side = (p: Point, q: Point, r: Point): number => Math.sign((q.x - p.x) * (r.y - p.y) - (q.y - p.y) * (r.x - p.x));
  const spansMeet = (p: number, q: number, r: number, s: number): boolean =>
    Math.max(Math.min(p, q), Math.min(r, s)) <= Math.min(Math.max(p, q), Math.max(r, s));
  return (
    side(a, b, c) * side(a, b, d) <= 0 &&
    side(c, d, a) * side(c, d, b) <= 0 &&
    // Segments on one line meet only where their spans do.
    spansMeet(a.x, b.x, c.x, d.x) &&
    spansMeet(a.y, b.y, c.y, d.y)
  );
}

export function distanceToSegment(p: Point, a: Point, b: Point): number {
  const dx = b.x - a.x;
  const dy = b.y - a.y;
  const length = dx * dx + dy * dy;
  const along = length > 0 ? Math.max(0, Math.min(1, ((p.x - a.x) * dx + (p.y - a.y) * dy) / length)) : 0;
  const restX = p.x - a.x - along * dx;
  const restY = p.y - a.y - along * dy;
  return Math.sqrt(restX * restX + restY * restY);
}

/** Factor from degrees, which nodes use, to radians. */
export const RADIANS = Math.PI / 180;
const DEGREES = 180 / Math.PI;

/** Direction of a vector, in degrees counter-clockwise from the x axis. */
export const bearing = (x: number, y: number): number => Math.atan2(y, x) * DEGREES;
