import { Activity } from './Activity';
import { int, pairs, server, table } from './columns';
import { goods } from './goods';

const length = Activity.rows.find(({ ActivityId }) => ActivityId === 'dailyRecharge')?.Days ?? 0;
const days = Array.from({ length }, (_, index) => index + 1);

/**
 * One row for each day reward of the daily recharge.
 */
export const DailyRecharge = table(
  'DailyRecharge',
  {
    Id: int,
    /** 1 or 2. */
    Group: server(int),
    /** Amount needed for the day, in diamonds. */
    Value: server(int),
    /** Day number. */
    Days: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  days.flatMap((day) => [
    { Id: 100 + day, Group: 1, Value: 60, Days: day, Reward: goods({ NormalBoxKey: 1, TrainingBook: 10 + 5 * day }) },
    { Id: 200 + day, Group: 2, Value: 300, Days: day, Reward: goods({ AdvancedBoxKey: 1, PromotionStone: 40 + 20 * day }) },
  ]),
);
