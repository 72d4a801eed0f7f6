import { int, picture, table, text } from './columns';
import { fixed } from './rules';

/**
 * One row for each avatar picture.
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

fixed(Head, [300], 'the default avatar');
