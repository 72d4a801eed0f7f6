import { int, pairs, server, table } from './columns';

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
  [],
);
