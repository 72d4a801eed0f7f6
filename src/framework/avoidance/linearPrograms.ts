import type { Point } from '../../engine';
import { Lines } from './Lines';
import { RVOMath } from './RVOMath';
import { Vector2 } from './Vector2';

const { det, RVO_EPSILON } = RVOMath;
const projected = new Lines();
const before = new Vector2();
const inward = new Vector2();

/**
 * Finds the best velocity on one line, within the lines before it and the speed `radius`. Returns whether there is
 * one. The best velocity is closest to `optVelocity`, or with `directionOpt` leads farthest in its direction.
 */
export function linearProgram1(
  lines: Lines,
  lineNo: number,
  radius: number,
  optVelocity: Readonly<Point>,
  directionOpt: boolean,
  result: Vector2,
): boolean {
  const { point, direction } = lines.at(lineNo);
  const along = point.dot(direction);
  const root = along * along + radius * radius - point.lengthSqr();
  if (root < 0) return false;
  let from = -along - Math.sqrt(root);
  let to = -along + Math.sqrt(root);
  for (let i = 0; i < lineNo; i++) {
    const other = lines.at(i);
    const turn = det(direction, other.direction);
    const room = -other.excess(point);
    if (Math.abs(turn) <= RVO_EPSILON) {
      if (room < 0) return false;
      continue;
    }
    if (turn >= 0) to = Math.min(to, room / turn);
    else from = Math.max(from, room / turn);
    if (from > to) return false;
  }
  const wish = direction.dot(optVelocity);
  let t = wish > 0 ? to : from;
  if (!directionOpt) t = Math.min(to, Math.max(from, wish - along));
  result.set(point.x + t * direction.x, point.y + t * direction.y);
  return true;
}

/**
 * Like `linearProgram1`, but within all lines. Returns the index of the line that could not be kept, or the number
 * of lines if all were.
 */
export function linearProgram2(lines: Lines, radius: number, optVelocity: Readonly<Point>, directionOpt: boolean, result: Vector2): number {
  result.copy(optVelocity);
  if (directionOpt) result.mul(radius);
  else if (result.lengthSqr() > radius * radius) result.normalize().mul(radius);
  for (let i = 0; i < lines.length; i++) {
    if (lines.at(i).excess(result) <= 0) continue;
    if (!linearProgram1(lines, i, radius, optVelocity, directionOpt, result)) return i;
  }
  return lines.length;
}

/**
 * If no velocity keeps all lines: finds the one that violates the lines of other agents least. The first
 * `numObstLines` are always kept.
 */
export function linearProgram3(lines: Lines, numObstLines: number, beginLine: number, radius: number, result: Vector2): void {
  let distance = 0;
  for (let i = beginLine; i < lines.length; i++) {
    const line = lines.at(i);
    if (line.excess(result) <= distance) continue;
    projected.length = 0;
    for (let j = 0; j < i; j++) {
      const { point, direction } = lines.at(j);
      if (j < numObstLines) projected.add(point.x, point.y, direction.x, direction.y);
      else project(lines, i, j);
    }
    before.copy(result);
    inward.set(-line.direction.y, line.direction.x);
    if (linearProgram2(projected, radius, inward, true, result) < projected.length) result.copy(before);
    distance = line.excess(result);
  }
}

/** Adds the line of velocities that violate both lines equally. */
function project(lines: Lines, i: number, j: number): void {
  const line = lines.at(i);
  const other = lines.at(j);
  const turn = det(line.direction, other.direction);
  let { x, y } = line.point;
  if (Math.abs(turn) > RVO_EPSILON) {
    const t = -other.excess(line.point) / turn;
    x += t * line.direction.x;
    y += t * line.direction.y;
  } else {
    if (line.direction.dot(other.direction) > 0) return;
    x = (x + other.point.x) / 2;
    y = (y + other.point.y) / 2;
  }
  const dx = other.direction.x - line.direction.x;
  const dy = other.direction.y - line.direction.y;
  const length = Math.sqrt(dx * dx + dy * dy);
  projected.add(x, y, dx / length, dy / length);
}
