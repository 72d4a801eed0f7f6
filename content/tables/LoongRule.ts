import { int, table, text } from './columns';

/**
 * Rules text of the dragon fight.
 *
 * - row 1
 */
export const LoongRule = table(
  'LoongRule',
  {
    Id: int,
    /** Text. */
    Rule: text,
  },
  [],
);
