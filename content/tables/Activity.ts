import { int, server, table, text } from './columns';

/**
 * One row for each timed activity.
 *
 * - one running row for each group, four in group 4
 * - the free-reward activities are called "freeReward" and "freeReward2" to "freeReward6"
 */
export const Activity = table(
  'Activity',
  {
    Id: int,
    /** Activity id, sent as text. */
    ActivityId: server(text),
    ActivityType: server(int),
    /** Activity group, 1 to 12. */
    Group: server(int),
    /** Days it runs. */
    Days: server(int),
    /** Pay id of the sign-in unlock; 0 = none. */
    PayId: server(int),
  },
  [],
);
