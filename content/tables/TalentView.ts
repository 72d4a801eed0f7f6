import { int, ref, refs, table } from './columns';
import { fault, rowsOf } from './rules';
import { Talent } from './Talent';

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

TalentView.rules.push(() => {
  const views = rowsOf('TalentView');
  const shown = { Normals: views.flatMap((view) => view.Normals), Advance: views.flatMap((view) => view.Advance || []) };
  const all = { Normals: rowsOf('Talent').map(({ Id }) => Id), Advance: rowsOf('Talent2').map(({ Id }) => Id) };
  return (['Normals', 'Advance'] as const)
    .filter((column) => String(shown[column]) !== String(all[column]))
    .map((column) => fault('TalentView', 0, column, shown[column], 'every talent once, ascending'));
});
