import { int, pairs, ref, server, table } from './columns';

/**
 * One row for each guild task.
 */
export const CampTask = table(
  'CampTask',
  {
    Id: int,
    /** TaskTypeDesc row. */
    TaskType: server(ref('TaskTypeDesc')),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Pairs [item id, count], among them item 94. */
    Reward: server(pairs('Item')),
  },
  [],
);
