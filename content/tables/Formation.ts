import { int, ints, refs, table } from './columns';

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
  [],
);
