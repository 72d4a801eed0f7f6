import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { unbroken } from './rules';

/**
 * One row for the big prize of each board.
 *
 * - the last board repeats
 */
export const FlipCardJackpot = table(
  'FlipCardJackpot',
  {
    Id: int,
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, Reward: goods({ AdvancedCard: 1 }) },
    { Id: 2, Reward: goods({ AdvancedBoxKey: 1, Diamond: 50 }) },
    { Id: 3, Reward: goods({ Gacha2: 2, Diamond: 100 }) },
    { Id: 4, Reward: goods({ CoreBox: 10, Diamond: 100 }) },
    { Id: 5, Reward: goods({ HeroBox: 15, AdvancedCard: 1 }) },
    { Id: 6, Reward: goods({ WeaponSoul: 1, AdvancedCard: 1 }) },
  ],
);

unbroken(FlipCardJackpot, 1);
