import { int, pairs, table } from './columns';
import { goods } from './goods';
import { ladder } from './ladder';

/**
 * One row for each reward band of the arena season.
 */
export const PVPRankReward = table(
  'PVPRankReward',
  {
    Id: int,
    /** Tier to which the band belongs. */
    Rank: int,
    /** First place. */
    Order1: int,
    /** Last place; 0 = open. */
    Order2: int,
    /** Season reward, pairs [item id, count]. */
    Reward: pairs('Item'),
    /** Daily reward, pairs [item id, count]. */
    DailyReward: pairs('Item'),
  },
  ladder((worth) => ({
    Reward: goods({ Diamond: 10 * worth, GemDust: 10 * worth }),
    DailyReward: goods({ GemDust: 2 * worth, RefineStone: Math.ceil(worth / 5) }),
  })),
);
