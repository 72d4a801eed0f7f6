import { int, pairs, server, table } from './columns';
import { goods } from './goods';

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
  Array.from({ length: 12 }, (_, index) => ({ Id: index + 1, Stage: 5 * (index + 1), Reward: goods({ Diamond: 30 + 10 * index }) })),
);
