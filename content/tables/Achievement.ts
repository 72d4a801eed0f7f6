import { int, pairs, ref, server, table } from './columns';

/** The tiers of one achievement: the targets in rising order, and the diamonds of the first; each next one pays as much more. */
const tiers = (group: number, kind: number, targets: number[], diamonds: number) =>
  targets.map((value, tier) => ({
    Id: group * 100 + tier + 1,
    Group: group,
    TaskType: kind,
    Value: value,
    Reward: [[2, diamonds * (tier + 1)]],
  }));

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
  [
    ...tiers(1, 7, [5, 10, 20, 30, 40, 50, 60], 50),
    ...tiers(2, 9, [1000, 5000, 20000, 50000, 100000], 40),
    ...tiers(3, 1, [10, 20, 30, 40, 50, 60], 40),
    ...tiers(4, 10, [3, 7, 14, 30, 60], 30),
    ...tiers(5, 24, [1000, 5000, 10000, 30000], 50),
    ...tiers(6, 27, [10, 50, 100, 300], 30),
  ],
);
