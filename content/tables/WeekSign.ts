import { int, pairs, server, table } from './columns';

/**
 * One row for each day of the seven-day sign-in.
 */
export const WeekSign = table(
  'WeekSign',
  {
    Id: int,
    /** Login day, 1 to 7. */
    Value: server(int),
    /** Pairs [item id, count]. */
    FreeReward: server(pairs('Item')),
  },
  [],
);
