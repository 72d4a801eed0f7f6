import { int, pairs, server, table } from './columns';

/**
 * One row for each chest of the guild tasks.
 */
export const CampTaskBox = table(
  'CampTaskBox',
  {
    Id: int,
    /** Points needed. */
    Pos: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
