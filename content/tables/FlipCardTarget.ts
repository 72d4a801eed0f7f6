import { int, pairs, server, table } from './columns';

/**
 * One row for each flip-count target.
 *
 * - at least one row
 */
export const FlipCardTarget = table(
  'FlipCardTarget',
  {
    Id: int,
    /** Flips needed. */
    Value: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
