import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { rising } from './rules';

/**
 * One row for each damage chest of the guild boss.
 *
 * - the list is the same for new and for strong players, and long enough that there is always a next chest
 */
export const CampBossReward = table(
  'CampBossReward',
  {
    Id: int,
    /** Whose damage today counts: 1 the player's, 2 the whole guild's. */
    Type: server(int),
    /** Damage needed. */
    Damage: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, Type: 1, Damage: 500000, Reward: goods({ CampContribute: 10, EnhanceStone: 40 }) },
    { Id: 2, Type: 1, Damage: 2000000, Reward: goods({ CampContribute: 10, TrainingBook: 5 }) },
    { Id: 3, Type: 1, Damage: 6000000, Reward: goods({ CampContribute: 15, CoreEssence: 20 }) },
    { Id: 4, Type: 1, Damage: 15000000, Reward: goods({ CampContribute: 20, PromotionStone: 30 }) },
    { Id: 5, Type: 1, Damage: 40000000, Reward: goods({ CampContribute: 25, Diamond: 20 }) },
    { Id: 6, Type: 1, Damage: 100000000, Reward: goods({ CampContribute: 30, RefineStone: 3 }) },
    { Id: 11, Type: 2, Damage: 2000000, Reward: goods({ CampContribute: 10, Gold: 10000 }) },
    { Id: 12, Type: 2, Damage: 12000000, Reward: goods({ CampContribute: 15, NormalBoxKey: 1 }) },
    { Id: 13, Type: 2, Damage: 30000000, Reward: goods({ CampContribute: 20, Diamond: 20 }) },
    { Id: 14, Type: 2, Damage: 55000000, Reward: goods({ CampContribute: 30, Gacha2: 1 }) },
  ],
);

rising(CampBossReward, 'Damage', 'Type');
