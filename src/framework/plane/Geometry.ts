import { distanceToSegment, type Point, RADIANS, segmentsMeet } from '../../engine';

/** A plane shape; each test reads the members that it needs. Angles in degrees. */
export interface I_Shape extends Point {
  /** Direction of a rectangle's width, or of a sector's middle. */
  rotation?: number;
  /** End of a segment that begins at x and y. */
  x1?: number;
  y1?: number;
  points?: Point[];
  /** Radius of a circle or sector; inner radius of a ring. */
  radiu?: number;
  /** The outer radius of a ring. */
  radiu2?: number;
  width?: number;
  /** For a sector, `width` is the opening angle. */
  height?: number;
}

/** Battles measure thousands of distances in a frame, and Math.hypot takes ten times as long. */
const length = (x: number, y: number): number => Math.sqrt(x * x + y * y);

function turn(x: number, y: number, degrees: number): Point {
  if (!degrees) return { x, y };
  const cos = Math.cos(degrees * RADIANS);
  const sin = Math.sin(degrees * RADIANS);
  return { x: x * cos - y * sin, y: x * sin + y * cos };
}

/** Offset of a point from a shape's centre, along the axes of the rotated shape. */
const seenFrom = (shape: I_Shape, to: Point): Point => turn(to.x - shape.x, to.y - shape.y, -(shape.rotation ?? 0));

/** True if a direction, given in the sector's axes, lies within its opening. */
function opens(sector: I_Shape, x: number, y: number): boolean {
  const direction = Geometry.verctor2angle(x, y);
  const angle = direction < 0 ? direction + 360 : direction;
  const half = (sector.width ?? 0) / 2;
  return angle >= 360 - half || angle <= half;
}

/** Outer end of one of a sector's edges: 1 for the first, −1 for the second. */
function edgeEnd(sector: I_Shape, side: 1 | -1): Point {
  const end = turn(sector.radiu ?? 0, 0, (sector.rotation ?? 0) + (side * (sector.width ?? 0)) / 2);
  return { x: sector.x + end.x, y: sector.y + end.y };
}

/** The corners in order; each side runs from one to the next. */
function corners(rect: I_Shape): Point[] {
  const w = turn((rect.width ?? 0) / 2, 0, rect.rotation ?? 0);
  const h = turn(0, (rect.height ?? 0) / 2, rect.rotation ?? 0);
  return [
    { x: rect.x + w.x + h.x, y: rect.y + w.y + h.y },
    { x: rect.x + w.x - h.x, y: rect.y + w.y - h.y },
    { x: rect.x - w.x - h.x, y: rect.y - w.y - h.y },
    { x: rect.x - w.x + h.x, y: rect.y - w.y + h.y },
  ];
}

/** True if the two rectangles overlap along the axes of the first one. */
function reaches(rect: I_Shape, other: I_Shape): boolean {
  const centre = seenFrom(rect, other);
  const rotation = (other.rotation ?? 0) - (rect.rotation ?? 0);
  const w = turn((other.width ?? 0) / 2, 0, rotation);
  const h = turn(0, (other.height ?? 0) / 2, rotation);
  return (
    Math.abs(centre.x) <= (rect.width ?? 0) / 2 + Math.abs(w.x) + Math.abs(h.x) &&
    Math.abs(centre.y) <= (rect.height ?? 0) / 2 + Math.abs(w.y) + Math.abs(h.y)
  );
}

/** Slope of a vector in degrees, −90 to 90. An x of −0 counts as 0. */
const slope = (x: number, y: number): number => Math.atan(y / (x || 0)) / RADIANS;

/** Angle conversions and overlap tests. Touching counts unless a test says otherwise. */
export const Geometry = {
  angle: (radian: number): number => radian / RADIANS,
  radian: (angle: number): number => angle * RADIANS,

  /** Direction of a vector in degrees, from −90 up to 270; 0 for none. */
  verctor2angle(x: number, y: number): number {
    if (!x && !y) return 0;
    return slope(x, y) + (x < 0 ? 180 : 0);
  },

  /** Angle and mirroring with which a picture looks along a vector without being upside down. */
  vertor2angleScale(x: number, y: number): { angle: number; scaleX: number } {
    if (!x && !y) return { angle: 0, scaleX: 1 };
    return { angle: slope(x, y), scaleX: x < 0 ? -1 : 1 };
  },

  len: (x1: number, y1: number, x2: number, y2: number): number => length(x2 - x1, y2 - y1),

  /** Distance from a point to a rectangle around the origin; negative inside. */
  sdRect(x: number, y: number, width: number, height: number): number {
    const dx = Math.abs(x) - width / 2;
    const dy = Math.abs(y) - height / 2;
    return length(Math.max(dx, 0), Math.max(dy, 0)) + Math.min(Math.max(dx, dy), 0);
  },

  /** Where a segment crosses the outline of a circle; a tangent gives its point twice. */
  lineCirclePoint(start: Point, end: Point, circle: I_Shape): Point[] {
    const dx = end.x - start.x;
    const dy = end.y - start.y;
    const fx = start.x - circle.x;
    const fy = start.y - circle.y;
    const a = dx * dx + dy * dy;
    const b = 2 * (fx * dx + fy * dy);
    const root = b * b - 4 * a * (fx * fx + fy * fy - (circle.radiu ?? 0) ** 2);
    if (root < 0) return [];
    return [(-b + Math.sqrt(root)) / (2 * a), (-b - Math.sqrt(root)) / (2 * a)]
      .filter((t) => t >= 0 && t <= 1)
      .map((t) => ({ x: start.x + dx * t, y: start.y + dy * t }));
  },

  /** Where the outlines of two circles meet. */
  circleCirclePoints(circle: I_Shape, circle2: I_Shape): Point[] {
    const r1 = circle.radiu ?? 0;
    const r2 = circle2.radiu ?? 0;
    const dx = circle2.x - circle.x;
    const dy = circle2.y - circle.y;
    const distance = length(dx, dy);
    if (!distance || distance > r1 + r2 || distance < Math.abs(r1 - r2)) return [];
    // Along the line between the centres, then to both sides of it.
    const along = (r1 * r1 - r2 * r2 + distance * distance) / (2 * distance);
    const aside = Math.sqrt(Math.max(0, r1 * r1 - along * along));
    return (aside ? [aside, -aside] : [0]).map((side) => ({
      x: circle.x + (dx * along - dy * side) / distance,
      y: circle.y + (dy * along + dx * side) / distance,
    }));
  },

  circleCircle: (x1: number, y1: number, r1: number, x2: number, y2: number, r2: number): boolean =>
    Geometry.len(x1, y1, x2, y2) <= r1 + r2,

  /** Whether the segment meets the outline; one that lies inside does not. */
  lineCircle: (start: Point, end: Point, circle: I_Shape): boolean => Geometry.lineCirclePoint(start, end, circle).length > 0,

  /** Whether the segment meets the outline of the sector. */
  lineSector(start: Point, end: Point, sector: I_Shape): boolean {
    return (
      segmentsMeet(start, end, sector, edgeEnd(sector, 1)) ||
      segmentsMeet(start, end, sector, edgeEnd(sector, -1)) ||
      Geometry.lineCirclePoint(start, end, sector).some((point) => Geometry.sectorCircle(sector, point))
    );
  },

  /** `x` and `y`: the circle's centre, in the rectangle's axes. */
  rectCircle: (width: number, height: number, x: number, y: number, radius: number): boolean =>
    Geometry.sdRect(x, y, width, height) <= radius,

  rectCircle2(x1: number, y1: number, width: number, height: number, x2: number, y2: number, radius = 0, rotation = 0): boolean {
    const { x, y } = turn(x2 - x1, y2 - y1, -rotation);
    return Geometry.sdRect(x, y, width, height) <= radius;
  },

  rectCircle3: (rect: I_Shape, circle: I_Shape): boolean =>
    Geometry.rectCircle2(rect.x, rect.y, rect.width ?? 0, rect.height ?? 0, circle.x, circle.y, circle.radiu, rect.rotation),

  /** A point (a circle without a radius) may lie up to one unit beyond the arc. */
  sectorCircle(sector: I_Shape, circle: I_Shape): boolean {
    if (Geometry.len(sector.x, sector.y, circle.x, circle.y) > (sector.radiu ?? 0) + (circle.radiu || 1)) return false;
    const { x, y } = seenFrom(sector, circle);
    if (opens(sector, x, y)) return true;
    const radius = circle.radiu ?? 0;
    return (
      distanceToSegment(circle, sector, edgeEnd(sector, 1)) < radius || distanceToSegment(circle, sector, edgeEnd(sector, -1)) < radius
    );
  },

  /** Whether the whole sector lies inside the circle. */
  isSectorInCircle(sector: I_Shape, circle: I_Shape): boolean {
    const radius = circle.radiu ?? 0;
    const distance = Geometry.len(sector.x, sector.y, circle.x, circle.y);
    if (distance + (sector.radiu ?? 0) < radius) return true;
    if (distance > radius) return false;
    for (const side of [1, -1] as const) {
      const end = edgeEnd(sector, side);
      if (Geometry.len(end.x, end.y, circle.x, circle.y) > radius) return false;
    }
    // The arc reaches farthest in the direction away from the circle's centre.
    const { x, y } = turn(sector.x - circle.x, sector.y - circle.y, -(sector.rotation ?? 0));
    return !opens(sector, x, y);
  },

  sectorSector(sector1: I_Shape, sector2: I_Shape): boolean {
    const { x: x1, y: y1, radiu: r1 = 0 } = sector1;
    const { x: x2, y: y2, radiu: r2 = 0 } = sector2;
    if (!Geometry.circleCircle(x1, y1, r1, x2, y2, r2)) return false;
    if (Geometry.sectorCircle(sector1, { x: x2, y: y2 }) || Geometry.sectorCircle(sector2, { x: x1, y: y1 })) return true;
    for (const side of [1, -1] as const) if (Geometry.lineSector(sector1, edgeEnd(sector1, side), sector2)) return true;
    for (const side of [1, -1] as const) if (Geometry.lineSector(sector2, edgeEnd(sector2, side), sector1)) return true;
    return Geometry.circleCirclePoints(sector1, sector2).some(
      (point) => Geometry.sectorCircle(sector1, point) && Geometry.sectorCircle(sector2, point),
    );
  },

  rectRect: (rect: I_Shape, rect2: I_Shape): boolean => reaches(rect, rect2) && reaches(rect2, rect),

  /** Whether a corner lies in the sector or a side meets its outline; a sector within the rectangle is not found. */
  rectSector(rect: I_Shape, sector: I_Shape): boolean {
    const points = corners(rect);
    return (
      points.some((corner) => Geometry.sectorCircle(sector, corner)) ||
      points.some((corner, i) => Geometry.lineSector(corner, points[(i + 1) % 4] as Point, sector))
    );
  },

  /** Points exactly on the inner or outer edge do not count. */
  ringPoint(ring: I_Shape, x: number, y: number): boolean {
    const distance = Geometry.len(ring.x, ring.y, x, y);
    return distance > (ring.radiu ?? 0) && distance < (ring.radiu2 ?? 0);
  },

  ringLine(ring: I_Shape, start: Point, end: Point): boolean {
    const inner = ring.radiu ?? 0;
    const inHole = (point: Point): boolean => Geometry.len(ring.x, ring.y, point.x, point.y) <= inner;
    return !(inHole(start) && inHole(end)) && distanceToSegment(ring, start, end) < (ring.radiu2 ?? 0);
  },

  ringRect(ring: I_Shape, rect: I_Shape): boolean {
    const inner = ring.radiu ?? 0;
    const inHole = corners(rect).every((corner) => Geometry.len(ring.x, ring.y, corner.x, corner.y) < inner);
    return !inHole && Geometry.rectCircle3(rect, { x: ring.x, y: ring.y, radiu: ring.radiu2 });
  },

  ringCircle(ring: I_Shape, circle: I_Shape): boolean {
    const distance = Geometry.len(ring.x, ring.y, circle.x, circle.y);
    const radius = circle.radiu ?? 0;
    return distance + radius > (ring.radiu ?? 0) && distance - radius < (ring.radiu2 ?? 0);
  },

  ringSector: (ring: I_Shape, sector: I_Shape): boolean =>
    !Geometry.isSectorInCircle(sector, ring) && Geometry.sectorCircle(sector, { x: ring.x, y: ring.y, radiu: ring.radiu2 }),
};
