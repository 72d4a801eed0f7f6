import { int, table, text } from './columns';

/**
 * Rules text of the lucky wheel.
 *
 * - row 1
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
