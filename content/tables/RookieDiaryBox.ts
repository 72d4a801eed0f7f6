import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { must, only, rowsOf } from './rules';

/**
 * One row for each chest of the seven-day bar.
 */
export const RookieDiaryBox = table(
  'RookieDiaryBox',
  {
    Id: int,
    /** 1 = shows its first item beside it. */
    IsShow: int,
    /** Points needed. */
    Pos: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, Pos: 20, Reward: goods({ Diamond: 100 }) },
    { Id: 2, Pos: 50, Reward: goods({ AdvancedCard: 1, Gold: 20000 }) },
    { Id: 3, Pos: 70, IsShow: 1, Reward: goods({ CoreBox: 10 }) },
    { Id: 4, Pos: 130, Reward: goods({ AdvancedBoxKey: 2, WeaponSoul: 1 }) },
    { Id: 5, Pos: 190, IsShow: 1, Reward: [[302, 1]] },
  ],
);

only(RookieDiaryBox, [1, 2, 3, 4, 5], 'chests on the bar');
must(RookieDiaryBox, 'Pos', 'the points that the bar is drawn for', ({ Id, Pos }) => Pos === [20, 50, 70, 130, 190][Id - 1]);
must(RookieDiaryBox, 'Pos', 'ten points fewer than all tasks bring, so that one or two may be missed', ({ Pos }) => {
  return Pos + 10 <= rowsOf('RookieDiary').reduce((sum, { Points }) => sum + Points, 0);
});
