import { int, pairs, table } from './columns';

/**
 * One row for each reward band of the boss trial.
 */
export const BossTrialRankReward = table(
  'BossTrialRankReward',
  {
    Id: int,
    /** First place. */
    Order1: int,
    /** Last place; 0 = open. */
    Order2: int,
    /** Pairs [item id, count]. */
    Reward: pairs('Item'),
  },
  [],
);
