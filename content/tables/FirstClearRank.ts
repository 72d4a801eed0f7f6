import { int, pairs, server, table } from './columns';

/**
 * One row for each first-clear reward.
 */
export const FirstClearRank = table(
  'FirstClearRank',
  {
    Id: int,
    /** Main stage, sent as Score. */
    Stage: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
