import { int, pairs, server, table } from './columns';

/**
 * One row for each account level.
 *
 * - every level that an account can have needs a row
 */
export const AccountLevel = table(
  'AccountLevel',
  {
    Id: int,
    /** Experience of that level; full value of the bar. */
    Exp: int,
    /** Items for reaching the level, pairs [item id, count]; sent as LevelUpReward. */
    Reward: server(pairs('Item')),
  },
  [],
);
