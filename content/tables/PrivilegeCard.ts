import { int, intRows, pairs, server, table, texts } from './columns';

/**
 * One row for each month card.
 */
export const PrivilegeCard = table(
  'PrivilegeCard',
  {
    Id: int,
    /** Pay id. */
    PayId: server(int),
    /** Days it lasts. */
    Days: server(int),
    /** Given at once, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Given every day, pairs [item id, count]. */
    DailyReward: server(pairs('Item')),
    /** Pairs [privilege kind, value]; kind 5 = seconds per stamina point. */
    PrivilegeContent: server(intRows),
    /** Description lines. */
    Desc: server(texts),
  },
  [],
);
