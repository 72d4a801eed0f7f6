import { int, picture, table, text } from './columns';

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
    Icon: picture('head/', true),
    /** Name of the hero shown. */
    HeroName: text,
    /** Picture name under /img/hero/skillIcon/; empty = the id. */
    SkillIcon: picture('hero/skillIcon/', true),
  },
  [
    { Id: 300, HeroName: '橡果' },
    { Id: 301, HeroName: '风铃' },
    { Id: 302, HeroName: '铁壶' },
    { Id: 500, HeroName: '南瓜' },
    { Id: 600, HeroName: '灯笼' },
  ],
);
