import { int, refs, server, table } from './columns';

/**
 * One row for each area of the second battle mode.
 */
export const Game2Stage = table(
  'Game2Stage',
  {
    Id: int,
    /** Game2Wave rows that appear in the area. */
    Wave: server(refs('Game2Wave')),
  },
  [],
);
