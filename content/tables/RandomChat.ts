import { int, table, text } from './columns';

/**
 * One row for each text of a random gift offer.
 */
export const RandomChat = table(
  'RandomChat',
  {
    Id: int,
    /** Text. */
    Desc: text,
  },
  [],
);
