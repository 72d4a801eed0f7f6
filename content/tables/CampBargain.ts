import { int, pairs, server, table } from './columns';
import { goods } from './goods';

/**
 * One row for each bargain offer.
 *
 * - one offer a day, in turn
 */
export const CampBargain = table(
  'CampBargain',
  {
    Id: int,
    /** Starting price in diamonds. */
    MaxPrice: server(int),
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, MaxPrice: 300, Reward: goods({ AdvancedCard: 2 }) },
    { Id: 2, MaxPrice: 300, Reward: goods({ Gacha2: 3 }) },
    { Id: 3, MaxPrice: 400, Reward: goods({ AdvancedBoxKey: 2, GemDust: 40 }) },
    { Id: 4, MaxPrice: 300, Reward: goods({ CoreBox: 15 }) },
    { Id: 5, MaxPrice: 300, Reward: goods({ TrainingBook: 100, Gold: 50000 }) },
    { Id: 6, MaxPrice: 500, Reward: goods({ WeaponSoul: 1, RefineStone: 10 }) },
    { Id: 7, MaxPrice: 400, Reward: goods({ HeroBox: 15 }) },
  ],
);
