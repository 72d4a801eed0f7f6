import { int, ref, server, table } from './columns';

/**
 * One row for each kind of monster in an area of the second battle mode.
 */
export const Game2Wave = table(
  'Game2Wave',
  {
    Id: int,
    /** Monster row that has a Pokedex row of the same id. */
    MonsterId: server(ref('Monster')),
    /** Monsters. */
    Count: server(int),
  },
  [],
);
