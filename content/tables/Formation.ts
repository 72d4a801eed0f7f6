import { int, ints, refs, table } from './columns';
import { must } from './rules';

/**
 * One row for each group that a summoning monster places.
 */
export const Formation = table(
  'Formation',
  {
    Id: int,
    /** Slots. */
    FormationConfig: ints,
    /** Monster rows, one per slot. */
    MonsterConfig: refs('Monster'),
  },
  [
    { Id: 1, FormationConfig: [20, 22, 23], MonsterConfig: [1002, 1002, 1002] },
    { Id: 2, FormationConfig: [19, 21, 22, 24], MonsterConfig: [1001, 1004, 1004, 1001] },
  ],
);

must(Formation, 'MonsterConfig', 'a monster for each slot', (row) => row.MonsterConfig.length === row.FormationConfig.length);
