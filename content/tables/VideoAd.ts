import { int, table, text } from './columns';

/**
 * One row for each rewarded-video reason.
 *
 * - ids 101 to 124 of E_RewardVideoReason; row 108 is shown on the stage result
 * - the server counts the day's views against MaxCount
 */
export const VideoAd = table(
  'VideoAd',
  {
    Id: int,
    /** Tracking name. */
    Name: text,
    /** Views per day. */
    MaxCount: int,
  },
  [],
);
