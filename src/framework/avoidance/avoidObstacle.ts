import type { Agent } from './Agent';
import type { Lines } from './Lines';
import type { Obstacle } from './Obstacle';
import { det, EPSILON } from './velocity';

/** Adds the line that keeps an agent from running into an edge within its time horizon. */
export function avoidObstacle(agent: Agent, edge: Obstacle, lines: Lines): void {
  const { position_: position, velocity_: velocity, radius_: radius } = agent;
  const perSecond = 1 / agent.timeHorizonObst;
  const reach = radius * perSecond;
  let first = edge;
  let second = edge.next;
  const x1 = first.point.x - position.x;
  const y1 = first.point.y - position.y;
  const x2 = second.point.x - position.x;
  const y2 = second.point.y - position.y;
  for (let i = 0; i < lines.length; i++) {
    const { x, y, dx, dy } = lines.at(i);
    const depth1 = det(x1 * perSecond - x, y1 * perSecond - y, dx, dy) - reach;
    const depth2 = det(x2 * perSecond - x, y2 * perSecond - y, dx, dy) - reach;
    // An earlier line excludes the whole edge.
    if (depth1 >= -EPSILON && depth2 >= -EPSILON) return;
  }

  const distance1 = x1 * x1 + y1 * y1;
  const distance2 = x2 * x2 + y2 * y2;
  const square = radius * radius;
  const edgeX = x2 - x1;
  const edgeY = y2 - y1;
  /** Where on the edge's line the agent is nearest: 0 at the first corner, 1 at the second. */
  const nearest = -(x1 * edgeX + y1 * edgeY) / (edgeX * edgeX + edgeY * edgeY);
  const onLine = (x1 + nearest * edgeX) ** 2 + (y1 + nearest * edgeY) ** 2 <= square;
  if (nearest < 0 && distance1 <= square) {
    if (first.convex) lines.add(0, 0, -y1 / Math.sqrt(distance1), x1 / Math.sqrt(distance1));
    return;
  }
  if (nearest > 1 && distance2 <= square) {
    const { direction, convex } = second;
    if (convex && det(x2, y2, direction.x, direction.y) >= 0) lines.add(0, 0, -y2 / Math.sqrt(distance2), x2 / Math.sqrt(distance2));
    return;
  }
  if (nearest >= 0 && nearest < 1 && onLine) {
    lines.add(0, 0, -first.direction.x, -first.direction.y);
    return;
  }

  // Seen along its line, the edge is only its nearer corner.
  if (onLine) {
    if (nearest < 0) second = first;
    else first = second;
    if (!first.convex) return;
  }
  const leftX = (first.point.x - position.x) * perSecond;
  const leftY = (first.point.y - position.y) * perSecond;
  const rightX = (second.point.x - position.x) * perSecond;
  const rightY = (second.point.y - position.y) * perSecond;
  const left = first.convex ? tangent(leftX, leftY, reach, 1) : { x: -first.direction.x, y: -first.direction.y };
  const right = second.convex ? tangent(rightX, rightY, reach, -1) : { ...edge.direction };
  // A leg that points into the neighbouring edge takes that one's direction, and leaves the line to it.
  const before = first.previous.direction;
  const foreignLeft = first.convex && det(left.x, left.y, -before.x, -before.y) >= 0;
  if (foreignLeft) Object.assign(left, { x: -before.x, y: -before.y });
  const foreignRight = second.convex && det(right.x, right.y, second.direction.x, second.direction.y) <= 0;
  if (foreignRight) Object.assign(right, second.direction);

  const single = first === second;
  const cutX = rightX - leftX;
  const cutY = rightY - leftY;
  const fromLeftX = velocity.x - leftX;
  const fromLeftY = velocity.y - leftY;
  const fromRightX = velocity.x - rightX;
  const fromRightY = velocity.y - rightY;
  const onCut = single ? 0.5 : (fromLeftX * cutX + fromLeftY * cutY) / (cutX * cutX + cutY * cutY);
  const onLeft = fromLeftX * left.x + fromLeftY * left.y;
  const onRight = fromRightX * right.x + fromRightY * right.y;
  const round = (x: number, y: number, fromX: number, fromY: number): void => {
    const length = Math.hypot(fromX, fromY) || 1;
    lines.add(x + (reach * fromX) / length, y + (reach * fromY) / length, fromY / length, -fromX / length);
  };
  if ((onCut < 0 && onLeft < 0) || (single && onLeft < 0 && onRight < 0)) {
    round(leftX, leftY, fromLeftX, fromLeftY);
    return;
  }
  if (onCut > 1 && onRight < 0) {
    round(rightX, rightY, fromRightX, fromRightY);
    return;
  }

  const away = Number.POSITIVE_INFINITY;
  const toCut = onCut < 0 || onCut > 1 || single ? away : Math.hypot(fromLeftX - onCut * cutX, fromLeftY - onCut * cutY);
  const toLeft = onLeft < 0 ? away : Math.hypot(fromLeftX - onLeft * left.x, fromLeftY - onLeft * left.y);
  const toRight = onRight < 0 ? away : Math.hypot(fromRightX - onRight * right.x, fromRightY - onRight * right.y);
  const along = (x: number, y: number, dx: number, dy: number): void => lines.add(x - reach * dy, y + reach * dx, dx, dy);
  if (toCut <= toLeft && toCut <= toRight) along(leftX, leftY, -edge.direction.x, -edge.direction.y);
  else if (toLeft <= toRight) {
    if (!foreignLeft) along(leftX, leftY, left.x, left.y);
  } else if (!foreignRight) along(rightX, rightY, -right.x, -right.y);
}

/** Direction in which a circle around a point is just passed, on its left (1) or right (−1) side. */
function tangent(x: number, y: number, radius: number, side: 1 | -1): { x: number; y: number } {
  const square = x * x + y * y;
  const leg = Math.sqrt(Math.max(0, square - radius * radius));
  return { x: (x * leg - side * y * radius) / square, y: (side * x * radius + y * leg) / square };
}
