import { int, picture, table } from './columns';

/** Ids of the marks, by element. */
export const weakMark = (element: number): number => element;
export const strongMark = (element: number): number => 10 + element;

/**
 * One row for each weakness or resistance mark of the codex.
 */
export const WeakAndResImg = table(
  'WeakAndResImg',
  {
    Id: int,
    /** Picture name under /img/buffIcon/. */
    Path: picture('buffIcon/', true),
  },
  ['physical', 'fire', 'ice', 'thunder', 'wind', 'dark'].flatMap((element, index) => [
    { Id: weakMark(index + 1), Path: `weak_${element}` },
    { Id: strongMark(index + 1), Path: `strong_${element}` },
  ]),
);
