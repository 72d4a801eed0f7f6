import { int, picture, table } from './columns';
import { fixed } from './rules';

/**
 * One row for each element whose resistance monsters can have.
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
    Icon: picture('buffIcon/', true),
  },
  [
    { Id: 1, Type: 1, AttrId: 27, Icon: 'resist_physical' },
    { Id: 2, Type: 2, AttrId: 22, Icon: 'resist_fire' },
    { Id: 3, Type: 3, AttrId: 23, Icon: 'resist_ice' },
    { Id: 4, Type: 4, AttrId: 24, Icon: 'resist_thunder' },
    { Id: 5, Type: 5, AttrId: 25, Icon: 'resist_wind' },
    { Id: 6, Type: 6, AttrId: 26, Icon: 'resist_dark' },
  ],
);

fixed(ElementResistance, [1, 2, 3, 4, 5, 6], 'one for each element');
