import { int, ref, table, text } from './columns';

/**
 * One row for each jump target.
 *
 * - ids 1 to 41 of E_JumpType; ids 0, 9 and 13 lead nowhere
 * - 41 PVP has no button of its own: an AccessPathJump or a Guide row must name it
 */
export const Jump = table(
  'Jump',
  {
    Id: int,
    /** Name in the "where to get it" list. */
    Name: text,
    /** Picture name under /img/. */
    Icon: text,
    /** FunctionEnabled row that must be unlocked; 0 = none. */
    OpenId: ref('FunctionEnabled'),
    /** 1 = the target is a page of the home screen. */
    IsBase: int,
  },
  [],
);
