import { int, pairs, server, table } from './columns';
import { goods } from './goods';

/**
 * One row for each tier of the cumulative recharge.
 */
export const TotalRecharge = table(
  'TotalRecharge',
  {
    Id: int,
    /** Total needed. */
    Value: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, Value: 60, Reward: goods({ NormalBoxKey: 2, Gold: 20000 }) },
    { Id: 2, Value: 300, Reward: goods({ AdvancedCard: 1, TrainingBook: 40 }) },
    { Id: 3, Value: 680, Reward: goods({ Gacha2: 3, PromotionStone: 100 }) },
    { Id: 4, Value: 1280, Reward: goods({ AdvancedBoxKey: 3, CoreEssence: 200 }) },
    { Id: 5, Value: 3280, Reward: goods({ WeaponSoul: 2, CoreBox: 40 }) },
    { Id: 6, Value: 6480, Reward: goods({ HeroBox: 60, AdvancedCard: 5 }) },
  ],
);
