import { int, pairs, server, table, text } from './columns';

/**
 * One row for each entry of the ordinary shops.
 *
 * - 30 and 31 stamina, 40 and 41 endless tickets, 60 and 61 dragon tickets: first the video, then the purchase
 */
export const Shop = table(
  'Shop',
  {
    Id: int,
    /** Name of the goods. */
    Name: text,
    /** 1 video, 2 items, 3 free. */
    BuyType: int,
    /** Divided by 1000 for display; 0 = none. */
    Discount: int,
    /** Section: material, gold, draw items, stamina, endless, dragon. */
    Type: server(int),
    /** Position in the section. */
    Index: server(int),
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases a day; 0 = no limit. */
    LimitCount: server(int),
  },
  [],
);
