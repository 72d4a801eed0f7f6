import { int, pairs, server, table } from './columns';

/**
 * One row for each chest of the day and week bars.
 *
 * - four chests for each bar
 */
export const DailyTaskBox = table(
  'DailyTaskBox',
  {
    Id: int,
    /** 1 day, 2 week. */
    Type: server(int),
    /** Points needed. */
    Pos: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
