import { int, intRows, pairs, server, table } from './columns';

/**
 * One row for each tier of the first recharge.
 */
export const FirstRecharge = table(
  'FirstRecharge',
  {
    Id: int,
    /** Pay id. */
    PayId: server(int),
    /** Items of day 1, pairs [item id, count]. */
    Reward1: server(pairs('Item')),
    /** Items of day 2. */
    Reward2: server(intRows),
    /** Items of day 3. */
    Reward3: server(intRows),
  },
  [],
);
