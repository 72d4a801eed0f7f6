import { table } from './columns';
import { goods } from './goods';
import { ladder, seasonRewards } from './ladder';
import { bands } from './rules';

/**
 * One row for each reward band of the arena season.
 */
export const PVPRankReward = table(
  'PVPRankReward',
  seasonRewards,
  ladder((worth) => ({
    Reward: goods({ Diamond: 10 * worth, GemDust: 10 * worth }),
    DailyReward: goods({ GemDust: 2 * worth, RefineStone: Math.ceil(worth / 5) }),
  })),
);

bands(PVPRankReward);
