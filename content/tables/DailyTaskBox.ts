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
  [
    { Id: 1, Type: 1, Pos: 20, Reward: [[1, 2000]] },
    { Id: 2, Type: 1, Pos: 50, Reward: [[2, 20]] },
    { Id: 3, Type: 1, Pos: 80, Reward: [[25, 1]] },
    { Id: 4, Type: 1, Pos: 100, Reward: [[2, 50]] },
    { Id: 5, Type: 2, Pos: 150, Reward: [[1, 10000]] },
    { Id: 6, Type: 2, Pos: 300, Reward: [[2, 50]] },
    { Id: 7, Type: 2, Pos: 450, Reward: [[26, 1]] },
    { Id: 8, Type: 2, Pos: 600, Reward: [[2, 150]] },
  ],
);
