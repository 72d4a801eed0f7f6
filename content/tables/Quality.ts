import { int, table, text } from './columns';

/**
 * One row for each rarity: name and text colours.
 *
 * - rows 1 to 7 exist
 */
export const Quality = table(
  'Quality',
  {
    Id: int,
    /** Display name. */
    Name: text,
    /** Text colour, hexadecimal. */
    Color: text,
    /** Outline colour, hexadecimal. */
    OutColor: text,
  },
  [],
);
