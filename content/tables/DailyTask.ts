import { int, pairs, ref, server, table } from './columns';

/**
 * One row for each daily task.
 */
export const DailyTask = table(
  'DailyTask',
  {
    Id: int,
    /** FunctionEnabled row that must be unlocked; 0 = always listed. */
    OpenId: ref('FunctionEnabled'),
    /** TaskTypeDesc row. */
    TaskType: server(ref('TaskTypeDesc')),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Pairs [item id, count], among them items 5 and 6, the day's and the week's points. */
    Reward: server(pairs('Item')),
  },
  [],
);
