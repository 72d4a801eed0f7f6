import { int, ref, table } from './columns';
import { find, must } from './rules';

/**
 * One row for each kind of monster in an area of the second battle mode.
 */
export const Game2Wave = table(
  'Game2Wave',
  {
    Id: int,
    /** Monster row that has a Pokedex row of the same id. */
    MonsterId: ref('Monster'),
    /** Monsters. */
    Count: int,
  },
  [
    { Id: 11, MonsterId: 100, Count: 12 },
    { Id: 12, MonsterId: 101, Count: 6 },
    { Id: 21, MonsterId: 100, Count: 14 },
    { Id: 22, MonsterId: 101, Count: 12 },
    { Id: 31, MonsterId: 101, Count: 14 },
    { Id: 32, MonsterId: 102, Count: 8 },
    { Id: 33, MonsterId: 103, Count: 8 },
    { Id: 41, MonsterId: 100, Count: 16 },
    { Id: 42, MonsterId: 102, Count: 9 },
    { Id: 43, MonsterId: 103, Count: 10 },
    { Id: 51, MonsterId: 101, Count: 16 },
    { Id: 52, MonsterId: 103, Count: 14 },
    { Id: 53, MonsterId: 202, Count: 1 },
  ],
);

must(Game2Wave, 'MonsterId', 'a monster with a row of Pokedex of the same id', ({ MonsterId }) => find('Pokedex', MonsterId));
