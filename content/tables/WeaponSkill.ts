import { int, table, text } from './columns';

/**
 * One row for each weapon skill or star effect.
 */
export const WeaponSkill = table(
  'WeaponSkill',
  {
    Id: int,
    /** Text. */
    Desc: text,
    /** Picture name under /img/skill/icon/; empty = the id. */
    Icon: text,
  },
  [],
);
