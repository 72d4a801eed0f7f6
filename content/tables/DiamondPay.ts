import { int, pairs, server, table } from './columns';

/**
 * One row for each diamond pack.
 */
export const DiamondPay = table(
  'DiamondPay',
  {
    Id: int,
    /** PayList pay id. */
    PayId: server(int),
    /** Diamonds, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Extra at the first purchase, pairs [item id, count]. */
    RewardFirst: server(pairs('Item')),
  },
  [],
);
