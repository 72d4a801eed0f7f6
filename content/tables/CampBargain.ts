import { int, pairs, server, table } from './columns';

/**
 * One row for each bargain offer.
 */
export const CampBargain = table(
  'CampBargain',
  {
    Id: int,
    /** Starting price in diamonds. */
    MaxPrice: server(int),
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
