import { table } from './columns';
import { goods } from './goods';
import { ladder, seasonRewards } from './ladder';
import { bands } from './rules';

/**
 * One row for each reward band of the endless season.
 */
export const EndlessRankReward = table(
  'EndlessRankReward',
  seasonRewards,
  ladder((worth) => ({
    Reward: goods({ Diamond: 10 * worth, TrainingBook: 8 * worth }),
    DailyReward: goods({ TrainingBook: worth }),
  })),
);

bands(EndlessRankReward);
