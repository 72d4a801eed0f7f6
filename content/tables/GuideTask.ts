import { int, pairs, ref, server, table, text } from './columns';

/**
 * One row for each main-line task.
 *
 * - the server offers the tasks one after another in ascending Id
 */
export const GuideTask = table(
  'GuideTask',
  {
    Id: int,
    /** Text of the task strip, completed with progress and target. */
    Name: text,
    /** TaskTypeDesc row, an E_TaskType value. */
    TaskType: ref('TaskTypeDesc'),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
