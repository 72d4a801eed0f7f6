import { int, pairs, server, table } from './columns';

/**
 * One row for each tier of the cumulative recharge.
 */
export const TotalRecharge = table(
  'TotalRecharge',
  {
    Id: int,
    /** Total needed. */
    Value: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
