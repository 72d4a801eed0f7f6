import { E_CampPosition } from '../vocabulary';
import { int, ints, signed, table, text } from './columns';
import { fixed, valuesOf } from './rules';

/**
 * One row for each guild position: name and rights.
 */
export const CampPrivilege = table(
  'CampPrivilege',
  {
    Id: int,
    Name: text,
    /** 1 = accepts and rejects applications. */
    Apply: int,
    /** 1 = edits the notice. */
    Notice: int,
    /** 1 = renames the guild. */
    Rename: int,
    /** 1 = changes the flag. */
    Flag: int,
    /** Positions whose holders it may appoint and kick; empty or [-1] = none. */
    RenMing: signed(ints),
  },
  [
    { Id: 1, Name: '成员', RenMing: [-1] },
    { Id: 3, Name: '精英', RenMing: [-1] },
    { Id: 8, Name: '副营长', Apply: 1, Notice: 1, RenMing: [3, 1] },
    { Id: 9, Name: '营长', Apply: 1, Notice: 1, Rename: 1, Flag: 1, RenMing: [8, 3, 1] },
  ],
);

fixed(CampPrivilege, valuesOf(E_CampPosition), 'rights that screens and the server ask for');
