import { int, pairs, server, table } from './columns';

/**
 * One row for each damage chest of the guild boss.
 */
export const CampBossReward = table(
  'CampBossReward',
  {
    Id: int,
    /** 1 personal, 2 guild. */
    Type: server(int),
    /** Damage needed. */
    Damage: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
