import { int, pairs, server, table, text } from './columns';

/**
 * One row for each special offer.
 *
 * - at most one video pack for each Type: the reward request names no pack
 */
export const PreferentialGift = table(
  'PreferentialGift',
  {
    Id: int,
    /** 1 daily, 2 weekly, 3 monthly. */
    Type: int,
    /** 1 free, 2 items, 3 video, 4 money (not the numbers of Shop). */
    BuyType: int,
    /** Pay id of a BuyType 4 pack. */
    PayId: int,
    /** Name. */
    Name: text,
    /** Discount text; empty = none. */
    Desc: text,
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price of a BuyType 2 pack, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases per period; 0 = no limit. */
    LimitCount: server(int),
  },
  [],
);
