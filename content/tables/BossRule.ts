import { int, table, text } from './columns';
import { fixed } from './rules';

/**
 * Rules text of the boss trial.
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

fixed(BossRule, [1], 'the only one that is read');
