import { int, ints, pairs, server, table, text } from './columns';

/**
 * One row for each entry of the dragon shop.
 *
 * - paid with item 41
 */
export const LoongShop = table(
  'LoongShop',
  {
    Id: int,
    /** Name of the goods. */
    Name: text,
    /** 1 video, 2 items, 3 free; only 2 and 3 are usable. */
    BuyType: int,
    /** Page of the limit label. */
    LimitType: int,
    /** Second value = level needed; empty = none. */
    Condition: ints,
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases; 0 = no limit. */
    LimitCount: server(int),
  },
  [],
);
