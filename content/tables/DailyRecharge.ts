import { int, pairs, server, table } from './columns';

/**
 * One row for each day reward of the daily recharge.
 */
export const DailyRecharge = table(
  'DailyRecharge',
  {
    Id: int,
    /** 1 or 2. */
    Group: server(int),
    /** Amount that completes a day, in diamonds. */
    Value: server(int),
    /** Day number. */
    Days: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
