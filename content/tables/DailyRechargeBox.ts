import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { only } from './rules';

/**
 * One row for each chest of the daily recharge.
 */
export const DailyRechargeBox = table(
  'DailyRechargeBox',
  {
    Id: int,
    /** 1 or 2. */
    Group: server(int),
    /** Completed days needed. */
    Days: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 11, Group: 1, Days: 2, Reward: goods({ AdvancedCard: 1 }) },
    { Id: 12, Group: 1, Days: 4, Reward: goods({ Gacha2: 2 }) },
    { Id: 13, Group: 1, Days: 7, Reward: goods({ CoreBox: 20 }) },
    { Id: 21, Group: 2, Days: 2, Reward: goods({ AdvancedCard: 2 }) },
    { Id: 22, Group: 2, Days: 4, Reward: goods({ WeaponSoul: 1 }) },
    { Id: 23, Group: 2, Days: 7, Reward: goods({ HeroBox: 30 }) },
  ],
);

only(DailyRechargeBox, [11, 12, 13, 21, 22, 23], 'three chests for each group');
