import { int, ints, table, text } from './columns';
import { fixed } from './rules';

/**
 * One row for each guild position: name and rights.
 */
export const CampPrivilege = table(
  'CampPrivilege',
  {
    Id: int,
    /** Name. */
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
    RenMing: ints,
  },
  [],
);

// The server checks the same rights.
fixed(CampPrivilege, [1, 3, 8, 9], 'rights that screens ask for');
