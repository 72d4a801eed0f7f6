import { int, server, table, text } from './columns';

/**
 * One row for each timed activity.
 *
 * - rows of one group take turns, a round each; only in group 4 all run at once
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
    /** Pay id of the sign-in's paid track; 0 = none. */
    PayId: server(int),
  },
  [
    { Id: 1, ActivityId: 'monthCard', ActivityType: 1, Group: 1 },
    { Id: 2, ActivityId: 'firstRecharge', ActivityType: 2, Group: 2 },
    { Id: 3, ActivityId: 'levelPass', ActivityType: 7, Group: 3 },
    { Id: 4, ActivityId: 'dailyRecharge', ActivityType: 8, Group: 4, Days: 7 },
    { Id: 5, ActivityId: 'signGift', ActivityType: 9, Group: 4, Days: 7, PayId: 31 },
    { Id: 6, ActivityId: 'totalRecharge', ActivityType: 10, Group: 4, Days: 14 },
    { Id: 7, ActivityId: 'tehui', ActivityType: 11, Group: 4 },
    { Id: 8, ActivityId: 'limitGift', ActivityType: 12, Group: 5, Days: 3 },
    { Id: 9, ActivityId: 'sevenDay', ActivityType: 13, Group: 6, Days: 7 },
    { Id: 10, ActivityId: 'luckyWheel', ActivityType: 14, Group: 7, Days: 7 },
    { Id: 11, ActivityId: 'thousandDraw', ActivityType: 15, Group: 8 },
    { Id: 12, ActivityId: 'freeReward', ActivityType: 16, Group: 9, Days: 7 },
    { Id: 13, ActivityId: 'piggyBank', ActivityType: 17, Group: 10, Days: 30 },
    { Id: 14, ActivityId: 'flipCard', ActivityType: 18, Group: 11, Days: 14 },
    ...[2, 3, 4, 5, 6].map((chain) => ({ Id: 13 + chain, ActivityId: `freeReward${chain}`, ActivityType: 16, Group: 12, Days: 7 })),
  ],
);
