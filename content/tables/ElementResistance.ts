import { int, table, text } from './columns';

/**
 * One row for each element whose resistance monsters can have.
 *
 * - six rows, one per element
 */
export const ElementResistance = table(
  'ElementResistance',
  {
    Id: int,
    /** Element: 1 physical, 2 fire, 3 ice, 4 lightning, 5 wind, 6 dark. */
    Type: int,
    /** Attribute id of the resistance, 22 to 27. */
    AttrId: int,
    /** Picture name under /img/buffIcon/. */
    Icon: text,
  },
  [],
);
