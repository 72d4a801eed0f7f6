import { E_RewardVideoReason } from '../enums';
import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { videosADay } from './VideoAd';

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
  [0, 5, 10, 20, 40, 60].map((minutes, index) => ({
    Id: index + 1,
    Time: minutes,
    Reward: goods({ LuckyWheelTicket: 1 }),
    Max: minutes ? 1 : videosADay(E_RewardVideoReason.LuckyWheel),
  })),
);
