import { int, intRows, ints, table, text } from './columns';

/**
 * One row for each strength of a trial boss.
 */
export const BossBuff = table(
  'BossBuff',
  {
    Id: int,
    /** Text. */
    Desc: text,
    /** Pairs [ElementResistance row, value in 1/10000]; replaces the boss's own value. */
    ElementResistance: intRows,
    /** Attribute ids 52 to 57. */
    ElementImmune: ints,
  },
  [],
);
