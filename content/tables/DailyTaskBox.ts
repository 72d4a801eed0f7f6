import { E_ItemId } from '../vocabulary';
import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { fromTasks, must, rowsOf } from './rules';

/**
 * One row for each chest of the day and week bars.
 */
export const DailyTaskBox = table(
  'DailyTaskBox',
  {
    Id: int,
    /** 1 day, 2 week. */
    Type: server(int),
    /** Points needed. */
    Pos: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, Type: 1, Pos: 20, Reward: goods({ TalentBook: 1, Gold: 3000 }) },
    { Id: 2, Type: 1, Pos: 50, Reward: goods({ Diamond: 20 }) },
    { Id: 3, Type: 1, Pos: 80, Reward: goods({ NormalBoxKey: 1 }) },
    { Id: 4, Type: 1, Pos: 100, Reward: goods({ Diamond: 40 }) },
    { Id: 5, Type: 2, Pos: 150, Reward: goods({ Gacha2: 1, RefineStone: 5 }) },
    { Id: 6, Type: 2, Pos: 300, Reward: goods({ AdvancedCard: 1 }) },
    { Id: 7, Type: 2, Pos: 450, Reward: goods({ AdvancedBoxKey: 1 }) },
    { Id: 8, Type: 2, Pos: 600, Reward: goods({ Diamond: 100, Gacha2: 1 }) },
  ],
);

must(DailyTaskBox, 'Pos', 'four chests for each bar, ascending', ({ Id, Type, Pos }) => {
  const bar = rowsOf('DailyTaskBox').filter((box) => box.Type === Type);
  return bar.length === 4 && bar.every((box) => box.Id >= Id || box.Pos < Pos);
});
must(DailyTaskBox, 'Pos', 'no more points than the tasks bring', ({ Type, Pos }) => {
  const { DailyTaskActive, WeelkyTaskActive } = E_ItemId;
  return Pos <= (Type === 1 ? fromTasks('DailyTask', DailyTaskActive) : 7 * fromTasks('DailyTask', WeelkyTaskActive));
});
