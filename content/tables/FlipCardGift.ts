import { int, pairs, server, table } from './columns';

/**
 * One row for each entry of the flip-card shop.
 *
 * - at most one video entry: the reward request names none
 */
export const FlipCardGift = table(
  'FlipCardGift',
  {
    Id: int,
    /** 1 video, 2 items, 3 free, 4 money; sent as ShopType. */
    BuyType: int,
    /** Display order. */
    Order: server(int),
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price of a BuyType 2 entry, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases. */
    LimitCount: server(int),
    /** Pay id of a BuyType 4 entry. */
    PayId: server(int),
  },
  [],
);
