import { int, table, text } from './columns';
import { fixed } from './rules';

/**
 * Rules text of the lucky wheel.
 */
export const OnlineWheelRule = table(
  'OnlineWheelRule',
  {
    Id: int,
    /** Text. */
    Rule: text,
  },
  [],
);

fixed(OnlineWheelRule, [1], 'the only one that is read');
