import { E_ElementType } from '../enums';
import { code, int, picture, table } from './columns';
import { fixed, valuesOf } from './rules';

/**
 * One row for each element whose resistance monsters can have.
 */
export const ElementResistance = table(
  'ElementResistance',
  {
    Id: int,
    Type: code(E_ElementType),
    /** Attribute id of the resistance, 22 to 27. */
    AttrId: int,
    /** Picture name under /img/buffIcon/. */
    Icon: picture('buffIcon/', true),
  },
  [
    { Id: 1, Type: 'Phy', AttrId: 27, Icon: 'resist_physical' },
    { Id: 2, Type: 'Fire', AttrId: 22, Icon: 'resist_fire' },
    { Id: 3, Type: 'Ice', AttrId: 23, Icon: 'resist_ice' },
    { Id: 4, Type: 'Lighting', AttrId: 24, Icon: 'resist_thunder' },
    { Id: 5, Type: 'Wind', AttrId: 25, Icon: 'resist_wind' },
    { Id: 6, Type: 'Dark', AttrId: 26, Icon: 'resist_dark' },
  ],
);

fixed(ElementResistance, valuesOf(E_ElementType).filter(Boolean), 'one for each element');
