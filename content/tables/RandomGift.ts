import { int, pairs, ref, server, table } from './columns';

/**
 * One row for each random gift offer.
 */
export const RandomGift = table(
  'RandomGift',
  {
    Id: int,
    /** RandomChat row. */
    Group: server(ref('RandomChat')),
    /** Style of the offer. */
    Type: server(int),
    /** Price, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Given for a refusal, pairs [item id, count]. */
    RefuseReward: server(pairs('Item')),
  },
  [],
);
