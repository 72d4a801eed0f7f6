import { int, pairs, ref, server, table } from './columns';

/**
 * One row for each flip-card task.
 */
export const FlipCardDailyTask = table(
  'FlipCardDailyTask',
  {
    Id: int,
    /** TaskTypeDesc row. */
    TaskType: server(ref('TaskTypeDesc')),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Display order. */
    Order: server(int),
    /** Pairs [item id, count], tickets 93. */
    Reward: server(pairs('Item')),
  },
  [],
);
