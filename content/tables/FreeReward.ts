import { int, pair, pairs, server, table, text } from './columns';

/**
 * One row for each tier of a free-reward chain.
 */
export const FreeReward = table(
  'FreeReward',
  {
    Id: int,
    /** 1 and 2 without a cost, one of them by video (the text does not say which), 3 item, 4 money. */
    Type: int,
    /** [item id, count] of a Type 3 tier. */
    ItemCost: pair('Item'),
    /** Pay id of a Type 4 tier. */
    PayId: int,
    /** Chain, "freeReward" to "freeReward6". */
    ActivityId: server(text),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
