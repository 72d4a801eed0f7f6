import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { bands } from './rules';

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
  [
    { Id: 1, Order1: 1, Order2: 1, Reward: goods({ Diamond: 500 }) },
    { Id: 2, Order1: 2, Order2: 3, Reward: goods({ Diamond: 350 }) },
    { Id: 3, Order1: 4, Order2: 10, Reward: goods({ Diamond: 250 }) },
    { Id: 4, Order1: 11, Order2: 50, Reward: goods({ Diamond: 150 }) },
    { Id: 5, Order1: 51, Order2: 100, Reward: goods({ Diamond: 80 }) },
  ],
);

bands(FlipCardRank);
