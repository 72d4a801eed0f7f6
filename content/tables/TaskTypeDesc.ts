import { int, ref, table, text } from './columns';

/**
 * One row for each kind of task condition.
 *
 * - one row for each TaskType used in GuideTask, DailyTask, Achievement, CampTask and FlipCardDailyTask; 52 = card flips
 */
export const TaskTypeDesc = table(
  'TaskTypeDesc',
  {
    Id: int,
    /** Text with {0} for the progress and {1} for the target. */
    Desc: text,
    /** Guide row that leads to the task; 0 = the tap does nothing. */
    Guide: ref('Guide'),
  },
  [],
);
