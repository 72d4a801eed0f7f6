import { int, pairs, server, table } from './columns';

/**
 * One row for each sector of the lucky wheel.
 */
export const OnlineWheel = table(
  'OnlineWheel',
  {
    Id: int,
    /** One pair [item id, count]. */
    Reward: server(pairs('Item')),
    /** Draw weight. */
    Weight: server(int),
  },
  [],
);
