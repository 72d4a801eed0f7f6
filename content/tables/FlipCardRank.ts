import { int, pairs, server, table } from './columns';

/**
 * One row for each reward band of the flip-card board.
 */
export const FlipCardRank = table(
  'FlipCardRank',
  {
    Id: int,
    /** First place. */
    Order1: server(int),
    /** Last place. */
    Order2: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
