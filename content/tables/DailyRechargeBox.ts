import { int, pairs, server, table } from './columns';

/**
 * One row for each chest of the daily recharge.
 *
 * - three chests for each group
 */
export const DailyRechargeBox = table(
  'DailyRechargeBox',
  {
    Id: int,
    /** 1 or 2. */
    Group: server(int),
    /** Completed days needed. */
    Days: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
