import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { fault, rowsOf } from './rules';

/**
 * One row for each chest of the day and week bars.
 *
 * - four chests for each bar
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

for (const bar of [1, 2]) {
  DailyTaskBox.rules.push(() => {
    const chests = rowsOf('DailyTaskBox')
      .filter((box) => box.Type === bar)
      .map((box) => box.Pos);
    const fits = chests.length === 4 && chests.every((pos, index) => !index || pos > (chests[index - 1] as number));
    return fits ? [] : [fault('DailyTaskBox', 0, 'Pos', chests, 'four chests for each bar, ascending')];
  });
}
