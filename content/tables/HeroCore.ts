import { int, picture, table, text } from './columns';

/**
 * One row for each hero ultimate.
 */
export const HeroCore = table(
  'HeroCore',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Picture name. */
    Icon: picture('skill/icon/', true),
    /** Text. */
    Desc: text,
  },
  [],
);
