import { bearing, type Point } from '../../engine';

/** Distance from the middle at which paths of dragons begin: beside the screen. */
const ASIDE = 600;

/** Tables count from the middle of the design, upwards; screens from its upper left, downwards. */
const toTable = ({ x, y }: Point): Point => ({ x: x - 375, y: 667 - y });
export const fromTable = ([x = 0, y = 0]: readonly number[]): Point => ({ x: x + 375, y: 667 - y });

/** The path in table coordinates. It begins beside the screen. */
export function tablePath(path: readonly Point[]): number[][] {
  const [first, ...rest] = path.map(toTable);
  return first ? [[first.x >= 0 ? ASIDE : -ASIDE, first.y], ...rest.map(({ x, y }) => [x, y])] : [];
}

/** A path in one cell of a spreadsheet. */
export const pathText = (path: readonly Point[]): string =>
  tablePath(path)
    .map((point) => point.join(':'))
    .join('#');

export const lengthOf = (path: readonly Point[]): number =>
  path.slice(1).reduce((sum, { x, y }, i) => sum + Math.hypot(x - (path[i]?.x ?? x), y - (path[i]?.y ?? y)), 0);

/** The point at the distance `way` along the path, with the direction in degrees; null beyond the end. */
export function alongPath(path: readonly Point[], way: number): (Point & { rotation: number }) | null {
  let left = way;
  for (let i = 1; i < path.length; i++) {
    const [a, b] = [path[i - 1] as Point, path[i] as Point];
    const length = Math.hypot(b.x - a.x, b.y - a.y);
    if (left > length || !length) {
      left -= length;
      continue;
    }
    const share = left / length;
    const rotation = bearing(b.x - a.x, b.y - a.y);
    return { x: a.x + (b.x - a.x) * share, y: a.y + (b.y - a.y) * share, rotation };
  }
  return null;
}
