import type { Agent } from './Agent';
import type { Lines } from './Lines';
import type { Obstacle } from './Obstacle';
import { RVOMath } from './RVOMath';
import type { Vector2 } from './Vector2';

const { det, abs, normalize, sqr, RVO_EPSILON } = RVOMath;

/** Adds the line that keeps an agent from running into an edge within its time horizon. */
export function avoidObstacle(agent: Agent, edge: Obstacle, lines: Lines): void {
  const { position_: position, velocity_: velocity, radius_: radius } = agent;
  const perSecond = 1 / agent.timeHorizonObst;
  const reach = radius * perSecond;
  let first = edge;
  let second = edge.next;
  const toFirst = first.point.minus(position);
  const toSecond = second.point.minus(position);
  for (let i = 0; i < lines.length; i++) {
    const isExcluded = (corner: Vector2): boolean => lines.at(i).excess(corner.scale(perSecond)) >= reach - RVO_EPSILON;
    if (isExcluded(toFirst) && isExcluded(toSecond)) return;
  }

  const way = toSecond.minus(toFirst);
  /** Where on the edge's line the agent is nearest: 0 at the first corner, 1 at the second. */
  const nearest = -toFirst.multiply(way) / way.lengthSqr();
  const isOnLine = toFirst.plus(way.scale(nearest)).lengthSqr() <= sqr(radius);
  // The agent overlaps the edge already, and may only leave it.
  const leave = (corner: Vector2): void => lines.add(0, 0, -corner.y / abs(corner), corner.x / abs(corner));
  if (nearest < 0 && toFirst.lengthSqr() <= sqr(radius)) {
    if (first.convex) leave(toFirst);
    return;
  }
  if (nearest > 1 && toSecond.lengthSqr() <= sqr(radius)) {
    if (second.convex && det(toSecond, second.direction) >= 0) leave(toSecond);
    return;
  }
  if (nearest >= 0 && nearest < 1 && isOnLine) {
    lines.add(0, 0, -edge.direction.x, -edge.direction.y);
    return;
  }

  // If the agent is on the edge's line, only the nearer corner counts.
  if (isOnLine) {
    if (nearest < 0) second = first;
    else first = second;
    if (!first.convex) return;
  }
  // Velocities that lead into the edge lie between two legs, beyond a line from `left` to `right` that has round ends.
  const left = first.point.minus(position).scale(perSecond);
  const right = second.point.minus(position).scale(perSecond);
  let leftLeg = first.convex ? tangent(left, reach, 1) : edge.direction.scale(-1);
  let rightLeg = second.convex ? tangent(right, reach, -1) : edge.direction;
  // A leg that points into the neighbouring edge is replaced by that edge's direction. The neighbouring edge adds the line then.
  const before = first.previous.direction.scale(-1);
  const isLeftForeign = first.convex && det(leftLeg, before) >= 0;
  if (isLeftForeign) leftLeg = before;
  const isRightForeign = second.convex && det(rightLeg, second.direction) <= 0;
  if (isRightForeign) rightLeg = second.direction;

  const isCorner = first === second;
  const cut = right.minus(left);
  const fromLeft = velocity.minus(left);
  const fromRight = velocity.minus(right);
  const onCut = isCorner ? 0.5 : fromLeft.multiply(cut) / cut.lengthSqr();
  const onLeft = fromLeft.multiply(leftLeg);
  const onRight = fromRight.multiply(rightLeg);
  const addRound = (end: Vector2, from: Vector2): void => {
    const { x, y } = normalize(from);
    lines.add(end.x + reach * x, end.y + reach * y, y, -x);
  };
  if ((onCut < 0 && onLeft < 0) || (isCorner && onLeft < 0 && onRight < 0)) {
    addRound(left, fromLeft);
    return;
  }
  if (onCut > 1 && onRight < 0) {
    addRound(right, fromRight);
    return;
  }

  const away = Number.POSITIVE_INFINITY;
  const toCut = onCut < 0 || onCut > 1 || isCorner ? away : fromLeft.minus(cut.scale(onCut)).lengthSqr();
  const toLeft = onLeft < 0 ? away : fromLeft.minus(leftLeg.scale(onLeft)).lengthSqr();
  const toRight = onRight < 0 ? away : fromRight.minus(rightLeg.scale(onRight)).lengthSqr();
  const addAlong = (end: Vector2, { x, y }: Vector2): void => lines.add(end.x - reach * y, end.y + reach * x, x, y);
  if (toCut <= toLeft && toCut <= toRight) addAlong(left, edge.direction.scale(-1));
  else if (toLeft <= toRight) {
    if (!isLeftForeign) addAlong(left, leftLeg);
  } else if (!isRightForeign) addAlong(right, rightLeg.scale(-1));
}

/** Direction that just passes a circle around a point, on its left (1) or right (−1) side. */
function tangent(point: Vector2, radius: number, side: 1 | -1): Vector2 {
  const { x, y } = point;
  const leg = Math.sqrt(Math.max(0, point.lengthSqr() - sqr(radius)));
  return normalize({ x: x * leg - side * y * radius, y: side * x * radius + y * leg });
}
