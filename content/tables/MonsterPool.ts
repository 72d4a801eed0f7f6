import { int, intRows, table } from './columns';

/**
 * One row for each weighted pool of single monsters.
 */
export const MonsterPool = table(
  'MonsterPool',
  {
    Id: int,
    /** Pairs [Monster row, weight]. */
    Config: intRows,
  },
  [],
);
