import { int, table, text } from './columns';

/**
 * One row for each avatar picture.
 *
 * - row 300 is the default avatar
 * - one row for each HeroBase id: the skill gauge looks up Head by hero id
 */
export const Head = table(
  'Head',
  {
    Id: int,
    /** Picture name under /img/head/; empty = the id. */
    Icon: text,
    /** Name of the hero shown. */
    HeroName: text,
    /** Picture name under /img/hero/skillIcon/; empty = the id. */
    SkillIcon: text,
  },
  [],
);
