import { int, table, text } from './columns';
import { fixed } from './rules';

/**
 * Rules text of the seven-day tasks.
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

fixed(RookieRule, [1], 'the only one that is read');
