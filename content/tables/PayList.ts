import { int, server, table, text } from './columns';

/**
 * One row for each paid product and channel.
 *
 * - the debug channel is 9999: ids from 9999001; pay ids below 1000
 * - each pay id names one product: an order carries only the pay id
 */
export const PayList = table(
  'PayList',
  {
    Id: int,
    /** Price text. */
    PriceLang: text,
    /** Price charged, sent as GoodsPrice. */
    Price: server(int),
    /** Product name, sent as GoodsName. */
    Name: server(text),
  },
  [],
);
