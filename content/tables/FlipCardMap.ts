import { int, pairs, server, table } from './columns';

/**
 * One row for each ordinary prize on the flip-card board.
 *
 * - with the one big prize the cells of a board are 9, 16 or 25
 */
export const FlipCardMap = table(
  'FlipCardMap',
  {
    Id: int,
    /** Board. */
    Stage: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Cells that hold it. */
    Num: server(int),
  },
  [],
);
