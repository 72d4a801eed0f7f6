import { int, pairs, server, table } from './columns';

/**
 * One row for each day of the sign-in gifts.
 *
 * - each of the three lists has an entry in every row
 */
export const SignReward = table(
  'SignReward',
  {
    Id: int,
    /** Price of signing late, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Pairs [item id, count]. */
    FreeReward: server(pairs('Item')),
    /** Pairs [item id, count]. */
    PayReward: server(pairs('Item')),
  },
  [],
);
