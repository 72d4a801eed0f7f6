import type { Point } from '../../engine';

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
