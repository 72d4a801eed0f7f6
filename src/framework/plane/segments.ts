import type { Point } from '../../engine';

/** Whether two segments have a point in common, ends included. Parallel ones never meet. */
export function segmentsMeet(a1: Point, a2: Point, b1: Point, b2: Point): boolean {
  const ax = a2.x - a1.x;
  const ay = a2.y - a1.y;
  const bx = b2.x - b1.x;
  const by = b2.y - b1.y;
  const cross = ax * by - ay * bx;
  if (!cross) return false;
  const a = ((b1.x - a1.x) * by - (b1.y - a1.y) * bx) / cross;
  const b = ((b1.x - a1.x) * ay - (b1.y - a1.y) * ax) / cross;
  return a >= 0 && a <= 1 && b >= 0 && b <= 1;
}

export function distanceToSegment(point: Point, start: Point, end: Point): number {
  const dx = end.x - start.x;
  const dy = end.y - start.y;
  const length = dx * dx + dy * dy;
  const along = length && ((point.x - start.x) * dx + (point.y - start.y) * dy) / length;
  const t = Math.min(1, Math.max(0, along));
  return Math.hypot(point.x - start.x - dx * t, point.y - start.y - dy * t);
}
