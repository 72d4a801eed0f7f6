import { int, pairs, server, table } from './columns';

/**
 * One row for each flip-card pass level.
 */
export const FlipCardPass = table(
  'FlipCardPass',
  {
    Id: int,
    /** Total experience of the level. */
    Value: int,
    /** Pay id of the pass. */
    PayId1: int,
    /** Pairs [item id, count]. */
    FreeReward: server(pairs('Item')),
    /** Pairs [item id, count]. */
    PayReward: server(pairs('Item')),
  },
  [],
);
