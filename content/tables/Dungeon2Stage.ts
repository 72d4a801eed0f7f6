import { int, pairs, table } from './columns';

/**
 * One row for each stage of the pet challenge.
 */
export const Dungeon2Stage = table(
  'Dungeon2Stage',
  {
    Id: int,
    /** Equal to Id. */
    Stage: int,
    /** First clear, pairs [item id, count]. */
    Reward1: pairs('Item'),
    /** Later clears and sweeps, pairs [item id, count]. */
    Reward2: pairs('Item'),
  },
  Array.from({ length: 20 }, (_, index) => ({ Id: index + 1, Stage: index + 1 })),
);
