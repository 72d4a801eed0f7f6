import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { must, only } from './rules';

/**
 * One row for each sector of the lucky wheel.
 */
export const OnlineWheel = table(
  'OnlineWheel',
  {
    Id: int,
    /** One pair [item id, count]. */
    Reward: server(pairs('Item')),
    /** Draw weight; the chances stand below the wheel. */
    Weight: int,
  },
  [
    { Id: 1, Reward: goods({ Diamond: 20 }), Weight: 1800 },
    { Id: 2, Reward: goods({ Gold: 10000 }), Weight: 2200 },
    { Id: 3, Reward: goods({ NormalBoxKey: 1 }), Weight: 1500 },
    { Id: 4, Reward: goods({ TrainingBook: 15 }), Weight: 1500 },
    { Id: 5, Reward: goods({ CoreEssence: 40 }), Weight: 1400 },
    { Id: 6, Reward: goods({ Gacha2: 1 }), Weight: 800 },
    { Id: 7, Reward: goods({ AdvancedCard: 1 }), Weight: 500 },
    { Id: 8, Reward: goods({ WeaponSoul: 1 }), Weight: 300 },
  ],
);

only(OnlineWheel, [1, 2, 3, 4, 5, 6, 7, 8], 'the sectors in order');
must(OnlineWheel, 'Reward', 'one item: a sector shows no more', ({ Reward }) => Reward.length === 1);
