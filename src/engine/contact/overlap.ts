import type { Box, Collider } from './Collider';

/** Whether two placed colliders touch. An edge or corner in common is enough. */
export function overlap(a: Collider, b: Collider): boolean {
  if (!boxesMeet(a.box, b.box)) return false;
  if (a.worldRadius > 0) return b.worldRadius > 0 ? circlesMeet(a, b) : circleMeetsBox(a, b);
  if (b.worldRadius > 0) return circleMeetsBox(b, a);
  if (!a.corners && !b.corners) return true;
  return !partedAlongSides(a, b) && !partedAlongSides(b, a);
}

const boxesMeet = (a: Box, b: Box): boolean =>
  a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;

function circlesMeet(a: Collider, b: Collider): boolean {
  const dx = a.box.x + a.worldRadius - b.box.x - b.worldRadius;
  const dy = a.box.y + a.worldRadius - b.box.y - b.worldRadius;
  const reach = a.worldRadius + b.worldRadius;
  return dx * dx + dy * dy <= reach * reach;
}

function circleMeetsBox(circle: Collider, box: Collider): boolean {
  const radius = circle.worldRadius;
  const x = circle.box.x + radius;
  const y = circle.box.y + radius;
  const { corners } = box;
  if (corners) return circleMeetsCorners(x, y, radius, corners);
  const dx = x - Math.max(box.box.x, Math.min(x, box.box.x + box.box.width));
  const dy = y - Math.max(box.box.y, Math.min(y, box.box.y + box.box.height));
  return dx * dx + dy * dy <= radius * radius;
}

function circleMeetsCorners(x: number, y: number, radius: number, corners: Float64Array): boolean {
  let left = 0;
  let right = 0;
  for (let i = 0; i < 8; i += 2) {
    const fromX = corners[i] as number;
    const fromY = corners[i + 1] as number;
    const sideX = (corners[(i + 2) % 8] as number) - fromX;
    const sideY = (corners[(i + 3) % 8] as number) - fromY;
    const dx = x - fromX;
    const dy = y - fromY;
    const length = sideX * sideX + sideY * sideY;
    const along = length > 0 ? Math.max(0, Math.min(1, (dx * sideX + dy * sideY) / length)) : 0;
    const awayX = dx - along * sideX;
    const awayY = dy - along * sideY;
    if (awayX * awayX + awayY * awayY <= radius * radius) return true;
    const turn = sideX * dy - sideY * dx;
    if (turn > 0) left += 1;
    else if (turn < 0) right += 1;
  }
  // On the same side of all four: the middle of the circle lies inside. Mirrored shapes run the other way round.
  return left === 4 || right === 4;
}

/** Whether a gap shows between the two when they are looked at along a side of the first. */
function partedAlongSides(a: Collider, b: Collider): boolean {
  const { corners } = a;
  // The sides of an unturned rectangle have been compared as boxes.
  if (!corners) return false;
  return partedAlong(corners, 2, b) || partedAlong(corners, 6, b);
}

function partedAlong(corners: Float64Array, to: number, b: Collider): boolean {
  const x = (corners[to] as number) - (corners[0] as number);
  const y = (corners[to + 1] as number) - (corners[1] as number);
  const reach = x * x + y * y;
  // Seen along its own side, the first one runs from `start` to `start + reach`.
  const start = (corners[0] as number) * x + (corners[1] as number) * y;
  let low = Number.POSITIVE_INFINITY;
  let high = Number.NEGATIVE_INFINITY;
  for (let i = 0; i < 4; i++) {
    const at = cornerX(b, i) * x + cornerY(b, i) * y;
    if (at < low) low = at;
    if (at > high) high = at;
  }
  return low > start + reach || high < start;
}

const cornerX = (c: Collider, i: number): number =>
  c.corners ? (c.corners[2 * i] as number) : c.box.x + (i === 1 || i === 2 ? c.box.width : 0);

const cornerY = (c: Collider, i: number): number => (c.corners ? (c.corners[2 * i + 1] as number) : c.box.y + (i > 1 ? c.box.height : 0));
