import { int, pairs, server, table } from './columns';

/**
 * One row for each free-draw reward.
 */
export const ThousandDraws = table(
  'ThousandDraws',
  {
    Id: int,
    /** Stage that earns it. */
    Stage: int,
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
