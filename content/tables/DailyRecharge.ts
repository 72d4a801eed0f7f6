import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { must, rowsOf } from './rules';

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
  [1, 2, 3, 4, 5, 6, 7].flatMap((day) => [
    { Id: 100 + day, Group: 1, Value: 60, Days: day, Reward: goods({ NormalBoxKey: 1, TrainingBook: 10 + 5 * day }) },
    { Id: 200 + day, Group: 2, Value: 300, Days: day, Reward: goods({ AdvancedBoxKey: 1, PromotionStone: 40 + 20 * day }) },
  ]),
);

must(DailyRecharge, 'Days', 'a row for every day of the activity', ({ Group }) => {
  const days = rowsOf('Activity').find(({ ActivityId }) => ActivityId === 'dailyRecharge')?.Days;
  return rowsOf('DailyRecharge').filter((row) => row.Group === Group).length === days;
});
