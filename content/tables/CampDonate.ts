import { int, pairs, server, table } from './columns';

/**
 * One row for each kind of donation.
 *
 * - the first row has a price
 */
export const CampDonate = table(
  'CampDonate',
  {
    Id: int,
    /** Price, pairs [item id, count]. */
    Cost: server(pairs('Item')),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Donations a day. */
    Max: server(int),
  },
  [],
);
