import { int, intRows, pairs, ref, server, table } from './columns';

/**
 * One row for each box or draw.
 *
 * - row 5 holds the wish settings
 */
export const Draw = table(
  'Draw',
  {
    Id: int,
    /** Entries whose first value is a core shard that can be wished. */
    WishReward: intRows,
    /** Pet draws per wish; above 0. */
    WishNum: int,
    /** Price of one draw, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Key or ticket for one draw, pairs [item id, count]. */
    ReplaceItem: server(pairs('Item')),
    /** Shop row that sells the ticket. */
    ShopId: server(ref('Shop')),
    /** Draws a day. */
    LimitCount: server(int),
    /** Drop row. */
    DropId: server(ref('Drop')),
  },
  [],
);
