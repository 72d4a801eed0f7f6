import { int, pairs, server, table } from './columns';

/**
 * One row for the big prize of each board.
 */
export const FlipCardJackpot = table(
  'FlipCardJackpot',
  {
    Id: int,
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
