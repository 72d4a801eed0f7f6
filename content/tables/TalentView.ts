import { int, ref, refs, table } from './columns';
import { must, rowsOf } from './rules';
import { Talent } from './Talent';
import { Talent2 } from './Talent2';

/**
 * One row for each row of the talent tree.
 */
export const TalentView = table(
  'TalentView',
  {
    Id: int,
    /** One to three Talent rows in path order. */
    Normals: refs('Talent'),
    /** Talent2 row; 0 = none. */
    Advance: ref('Talent2'),
  },
  // From the bottom: three talents a row, beside every second row a big one.
  Array.from({ length: Talent.rows.length / 3 }, (_, index) => {
    const row = index + 1;
    return { Id: row, Normals: [3 * row - 2, 3 * row - 1, 3 * row], Advance: row % 2 ? 0 : row / 2 };
  }),
);

must(Talent, 'Id', 'a place in TalentView', ({ Id }) => rowsOf('TalentView').some(({ Normals }) => Normals.includes(Id)));
must(Talent2, 'Id', 'a place in TalentView', ({ Id }) => rowsOf('TalentView').some(({ Advance }) => Advance === Id));
