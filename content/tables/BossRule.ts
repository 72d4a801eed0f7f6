import { int, table, text } from './columns';

/**
 * Rules text of the boss trial.
 *
 * - row 1
 */
export const BossRule = table(
  'BossRule',
  {
    Id: int,
    /** Text. */
    Rule: text,
  },
  [],
);
