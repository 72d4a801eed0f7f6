import { int, pairs, table } from './columns';
import { goods } from './goods';
import { bands } from './rules';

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
  [
    { Id: 1, Order1: 1, Order2: 1, Reward: goods({ Diamond: 300, WeaponSoul: 2 }) },
    { Id: 2, Order1: 2, Order2: 3, Reward: goods({ Diamond: 250, WeaponSoul: 2 }) },
    { Id: 3, Order1: 4, Order2: 10, Reward: goods({ Diamond: 200, WeaponSoul: 1 }) },
    { Id: 4, Order1: 11, Order2: 50, Reward: goods({ Diamond: 150, WeaponSoul: 1 }) },
    { Id: 5, Order1: 51, Reward: goods({ Diamond: 100, WeaponSoul: 1 }) },
  ],
);

bands(BossTrialRankReward);
