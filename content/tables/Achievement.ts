import { int, pairs, ref, server, table } from './columns';

/**
 * One row for each tier of an achievement.
 */
export const Achievement = table(
  'Achievement',
  {
    Id: int,
    /** Achievement; its tiers come in ascending Id. */
    Group: server(int),
    /** TaskTypeDesc row. */
    TaskType: server(ref('TaskTypeDesc')),
    /** Amount needed. */
    Value: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
