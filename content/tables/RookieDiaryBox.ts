import { int, pairs, server, table } from './columns';
import { goods } from './goods';

/**
 * One row for each chest of the seven-day bar.
 *
 * - five rows with Pos 20, 50, 70, 130 and 190: the bar is drawn for these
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
