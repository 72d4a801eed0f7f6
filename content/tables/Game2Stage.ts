import { int, refs, table } from './columns';

/**
 * One row for each area of the second battle mode; behind the last one the run is won.
 */
export const Game2Stage = table(
  'Game2Stage',
  {
    /** Areas are numbered from 1. */
    Id: int,
    /** Game2Wave rows that appear in the area. */
    Wave: refs('Game2Wave'),
  },
  [
    { Id: 1, Wave: [11, 12] },
    { Id: 2, Wave: [21, 22] },
    { Id: 3, Wave: [31, 32, 33] },
    { Id: 4, Wave: [41, 42, 43] },
    { Id: 5, Wave: [51, 52, 53] },
  ],
);
