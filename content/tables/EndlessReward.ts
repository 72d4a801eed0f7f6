import { int, pairs, server, table } from './columns';

/**
 * One row for each distance reward of an endless run.
 */
export const EndlessReward = table(
  'EndlessReward',
  {
    Id: int,
    /** Distance from which it holds. */
    Distance: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
