import { int, pairs, server, table, text } from './columns';

/**
 * One row for each limited-time offer.
 *
 * - Reward and Consume are not empty
 */
export const TimeLimitGift = table(
  'TimeLimitGift',
  {
    Id: int,
    /** Text. */
    Desc: text,
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases. */
    LimitCount: server(int),
  },
  [],
);
