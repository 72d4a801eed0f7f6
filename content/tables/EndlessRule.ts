import { int, table, text } from './columns';

/**
 * Rules text of endless runs.
 *
 * - row 1
 */
export const EndlessRule = table(
  'EndlessRule',
  {
    Id: int,
    /** Text. */
    Rule: text,
  },
  [],
);
