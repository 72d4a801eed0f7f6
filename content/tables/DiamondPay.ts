import { YUAN } from '../units';
import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { priceOf, product } from './PayList';

/**
 * One row for each diamond pack.
 */
export const DiamondPay = table(
  'DiamondPay',
  {
    Id: int,
    /** PayList pay id. */
    PayId: server(product),
    /** Diamonds, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Extra at the first purchase, pairs [item id, count]. */
    RewardFirst: server(pairs('Item')),
  },
  // Doubled the first time. Each of the six has a picture.
  [1, 2, 3, 4, 5, 6].map((pack) => {
    const diamonds = goods({ Diamond: YUAN * priceOf(pack) });
    return { Id: pack, PayId: pack, Reward: diamonds, RewardFirst: diamonds };
  }),
);
