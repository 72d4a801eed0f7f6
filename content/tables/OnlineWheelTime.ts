import { int, pairs, server, table } from './columns';

/**
 * One row for each online-time task of the lucky wheel.
 */
export const OnlineWheelTime = table(
  'OnlineWheelTime',
  {
    Id: int,
    /** Minutes online; 0 = the video task, first in the list. */
    Time: server(int),
    /** One pair [item id, count], tickets 39. */
    Reward: server(pairs('Item')),
    /** Claims a day. */
    Max: server(int),
  },
  [],
);
