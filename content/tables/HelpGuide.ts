import { int, table, text } from './columns';

/**
 * One row for each help page.
 *
 * - ids 1 to 16
 */
export const HelpGuide = table(
  'HelpGuide',
  {
    Id: int,
    /** Title. */
    Title: text,
    /** Text. */
    Desc: text,
  },
  [],
);
