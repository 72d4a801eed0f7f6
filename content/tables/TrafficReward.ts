import { int, pairs, server, table } from './columns';

/**
 * One row for each one-off reward beside the month cards.
 */
export const TrafficReward = table(
  'TrafficReward',
  {
    Id: int,
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
