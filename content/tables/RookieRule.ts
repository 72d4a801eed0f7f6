import { int, table, text } from './columns';

/**
 * Rules text of the seven-day tasks.
 *
 * - row 1
 */
export const RookieRule = table(
  'RookieRule',
  {
    Id: int,
    /** Text. */
    Rule: text,
  },
  [],
);
