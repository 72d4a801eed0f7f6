import { int, ints, ref, table } from './columns';

/**
 * One row for each row of the talent tree.
 *
 * - together the rows name every Talent and Talent2 row once, ascending from the bottom row
 */
export const TalentView = table(
  'TalentView',
  {
    Id: int,
    /** One to three Talent rows in path order. */
    Normals: ints,
    /** Talent2 row; 0 = none. */
    Advance: ref('Talent2'),
  },
  [],
);
