import { E_ActGroup } from '../vocabulary';
import { code, int, server, table, text } from './columns';
import { product } from './PayList';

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
    Group: server(code(E_ActGroup)),
    /** Days it runs. */
    Days: server(int),
    /** Pay id of the sign-in's paid track; 0 = none. */
    PayId: server(product),
  },
  [
    { Id: 1, ActivityId: 'monthCard', ActivityType: 1, Group: E_ActGroup.MonthCard },
    { Id: 2, ActivityId: 'firstRecharge', ActivityType: 2, Group: E_ActGroup.FirstRecharge },
    { Id: 3, ActivityId: 'levelPass', ActivityType: 7, Group: E_ActGroup.Pass },
    { Id: 4, ActivityId: 'dailyRecharge', ActivityType: 8, Group: E_ActGroup.Container, Days: 7 },
    { Id: 5, ActivityId: 'signGift', ActivityType: 9, Group: E_ActGroup.Container, Days: 7, PayId: 31 },
    { Id: 6, ActivityId: 'totalRecharge', ActivityType: 10, Group: E_ActGroup.Container, Days: 14 },
    { Id: 7, ActivityId: 'tehui', ActivityType: 11, Group: E_ActGroup.Container },
    { Id: 8, ActivityId: 'limitGift', ActivityType: 12, Group: E_ActGroup.Limit, Days: 3 },
    { Id: 9, ActivityId: 'sevenDay', ActivityType: 13, Group: E_ActGroup.SevenDay, Days: 7 },
    { Id: 10, ActivityId: 'luckyWheel', ActivityType: 14, Group: E_ActGroup.LuckyWheel, Days: 7 },
    { Id: 11, ActivityId: 'thousandDraw', ActivityType: 15, Group: E_ActGroup.ThousandDraw },
    { Id: 12, ActivityId: 'freeReward', ActivityType: 16, Group: E_ActGroup.FreeReward, Days: 7 },
    { Id: 13, ActivityId: 'piggyBank', ActivityType: 17, Group: E_ActGroup.PiggyBank, Days: 30 },
    { Id: 14, ActivityId: 'flipCard', ActivityType: 18, Group: E_ActGroup.Flip, Days: 14 },
    ...[2, 3, 4, 5, 6].map((chain) => ({
      Id: 13 + chain,
      ActivityId: `freeReward${chain}`,
      ActivityType: 16,
      Group: E_ActGroup.FreeReward2,
      Days: 7,
    })),
  ],
);
