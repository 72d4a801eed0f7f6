import type { Box, Collider } from './Collider';

/** True if two colliders touch, given that their boxes do. A shared edge or corner is enough. */
export function overlap(a: Collider, b: Collider): boolean {
  if (a.isRound) return b.isRound ? circlesMeet(a.box, b.box) : circleMeets(a.box, b);
  if (b.isRound) return circleMeets(b.box, a);
  if (!a.corners && !b.corners) return true;
  return !partedAlongSides(a, b) && !partedAlongSides(b, a);
}

function circlesMeet(a: Box, b: Box): boolean {
  const reach = (a.width + b.width) / 2;
  const dx = a.x - b.x + (a.width - b.width) / 2;
  const dy = a.y - b.y + (a.width - b.width) / 2;
  return dx * dx + dy * dy <= reach * reach;
}

function circleMeets(circle: Box, { box, corners }: Collider): boolean {
  const radius = circle.width / 2;
  const x = circle.x + radius;
  const y = circle.y + radius;
  if (corners) return circleMeetsCorners(x, y, radius, corners);
  const dx = x - Math.max(box.x, Math.min(x, box.x + box.width));
  const dy = y - Math.max(box.y, Math.min(y, box.y + box.height));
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
  // The middle of the circle is on the same side of all four edges, so it lies inside. Mirrored shapes run the other way round.
  return left === 4 || right === 4;
}

/** True if there is a gap between the two along one side of `a`. */
function partedAlongSides(a: Collider, b: Collider): boolean {
  const { corners } = a;
  // Without rotation the comparison of the boxes was exact already.
  if (!corners) return false;
  return partedAlong(corners, 2, b) || partedAlong(corners, 6, b);
}

function partedAlong(corners: Float64Array, to: number, { corners: others, box }: Collider): boolean {
  const x = (corners[to] as number) - (corners[0] as number);
  const y = (corners[to + 1] as number) - (corners[1] as number);
  const reach = x * x + y * y;
  // Projected on its own side, the first shape runs from `start` to `start + reach`.
  const start = (corners[0] as number) * x + (corners[1] as number) * y;
  let low = Number.POSITIVE_INFINITY;
  let high = Number.NEGATIVE_INFINITY;
  for (let i = 0; i < 4; i++) {
    const cornerX = others ? (others[2 * i] as number) : box.x + (i === 1 || i === 2 ? box.width : 0);
    const cornerY = others ? (others[2 * i + 1] as number) : box.y + (i > 1 ? box.height : 0);
    const at = cornerX * x + cornerY * y;
    if (at < low) low = at;
    if (at > high) high = at;
  }
  return low > start + reach || high < start;
}
