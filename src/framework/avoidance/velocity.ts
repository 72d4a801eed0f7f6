import { Vec2 } from '../../engine';
import { Lines } from './Lines';

export const EPSILON = 1e-5;
export const det = (ax: number, ay: number, bx: number, by: number): number => ax * by - ay * bx;

const projected = new Lines();
const before = new Vec2();

/** The best permitted velocity on one line, within the lines before it and the greatest speed; whether there is one. */
function alongLine(lines: Lines, index: number, speed: number, wish: Vec2, farthest: boolean, result: Vec2): boolean {
  const line = lines.at(index);
  const along = line.x * line.dx + line.y * line.dy;
  const root = along * along + speed * speed - line.x * line.x - line.y * line.y;
  if (root < 0) return false;
  let from = -along - Math.sqrt(root);
  let to = -along + Math.sqrt(root);
  for (let i = 0; i < index; i++) {
    const other = lines.at(i);
    const turn = det(line.dx, line.dy, other.dx, other.dy);
    const distance = det(other.dx, other.dy, line.x - other.x, line.y - other.y);
    if (Math.abs(turn) <= EPSILON) {
      if (distance < 0) return false;
      continue;
    }
    if (turn >= 0) to = Math.min(to, distance / turn);
    else from = Math.max(from, distance / turn);
    if (from > to) return false;
  }
  let t: number;
  if (farthest) t = wish.x * line.dx + wish.y * line.dy > 0 ? to : from;
  else t = Math.min(to, Math.max(from, line.dx * (wish.x - line.x) + line.dy * (wish.y - line.y)));
  result.set(line.x + t * line.dx, line.y + t * line.dy);
  return true;
}

/**
 * Finds the permitted velocity that is closest to the wish or, with `farthest`, leads farthest in its direction.
 * Returns the number of the line that could not be kept, or their number when all were.
 */
export function choose(lines: Lines, speed: number, wish: Vec2, farthest: boolean, result: Vec2): number {
  result.copy(wish);
  if (farthest) result.mul(speed);
  else if (wish.length() > speed) result.normalize().mul(speed);
  for (let i = 0; i < lines.length; i++) {
    const line = lines.at(i);
    if (det(line.dx, line.dy, line.x - result.x, line.y - result.y) <= 0) continue;
    const { x, y } = result;
    if (alongLine(lines, i, speed, wish, farthest, result)) continue;
    result.set(x, y);
    return i;
  }
  return lines.length;
}

/** When no velocity keeps all lines: the one that breaks those of other agents the least. The first `hard` lines hold. */
export function relent(lines: Lines, hard: number, begin: number, speed: number, result: Vec2): void {
  let broken = 0;
  for (let i = begin; i < lines.length; i++) {
    const line = lines.at(i);
    if (det(line.dx, line.dy, line.x - result.x, line.y - result.y) <= broken) continue;
    projected.length = 0;
    for (let j = 0; j < i; j++) {
      const other = lines.at(j);
      if (j < hard) {
        projected.add(other.x, other.y, other.dx, other.dy);
        continue;
      }
      const turn = det(line.dx, line.dy, other.dx, other.dy);
      let { x, y } = line;
      if (Math.abs(turn) > EPSILON) {
        const t = det(other.dx, other.dy, line.x - other.x, line.y - other.y) / turn;
        x += t * line.dx;
        y += t * line.dy;
      } else if (line.dx * other.dx + line.dy * other.dy > 0) continue;
      else {
        x = (x + other.x) / 2;
        y = (y + other.y) / 2;
      }
      const dx = other.dx - line.dx;
      const dy = other.dy - line.dy;
      const length = Math.hypot(dx, dy);
      projected.add(x, y, dx / length, dy / length);
    }
    before.copy(result);
    if (choose(projected, speed, inward.set(-line.dy, line.dx), true, result) < projected.length) result.copy(before);
    broken = det(line.dx, line.dy, line.x - result.x, line.y - result.y);
  }
}

const inward = new Vec2();
