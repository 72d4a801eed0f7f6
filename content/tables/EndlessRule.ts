import { int, table, text } from './columns';
import { fixed } from './rules';

/**
 * Rules text of endless runs.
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

fixed(EndlessRule, [1], 'the only one that is read');
