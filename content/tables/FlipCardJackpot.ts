import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { must, rowsOf } from './rules';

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
    goods({ AdvancedCard: 1 }),
    goods({ AdvancedBoxKey: 1, Diamond: 50 }),
    goods({ Gacha2: 2, Diamond: 100 }),
    goods({ CoreBox: 10, Diamond: 100 }),
    goods({ HeroBox: 15, AdvancedCard: 1 }),
    goods({ WeaponSoul: 1, AdvancedCard: 1 }),
  ].map((reward, index) => ({ Id: index + 1, Reward: reward })),
);

must(FlipCardJackpot, 'Id', 'a board in FlipCardMap that has 9, 16 or 25 cells with this prize', ({ Id }) => {
  const others = rowsOf('FlipCardMap').filter(({ Stage }) => Stage === Id);
  return [9, 16, 25].includes(others.reduce((sum, { Num }) => sum + Num, 1));
});
