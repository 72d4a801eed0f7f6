import { int, table, text } from './columns';
import { fixed } from './rules';

/**
 * Rules text of the dragon fight.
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

fixed(LoongRule, [1], 'the only one that is read');
