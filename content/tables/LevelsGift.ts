import { int, pairs, server, table } from './columns';

/**
 * One row for each stage gift.
 *
 * - offered after a lost stage
 */
export const LevelsGift = table(
  'LevelsGift',
  {
    Id: int,
    /** Stage to which it belongs. */
    Value: int,
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases. */
    LimitCount: server(int),
  },
  [],
);
