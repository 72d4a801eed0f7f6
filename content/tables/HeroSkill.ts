import { int, refs, server, table, text, texts } from './columns';

/**
 * One row for each hero: the active skill.
 *
 * - 300 exists, with CD above 0
 */
export const HeroSkill = table(
  'HeroSkill',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Picture name under /img/skill/icon/. */
    Icon: text,
    /** Ms until the gauge is full. */
    CD: int,
    /** Texts by star; the first is the skill without stars. */
    Desc: texts,
    /** Text of a star row with {0}. */
    DescTmp: text,
    /** One value for {0} per star row. */
    Value: texts,
    /** SkillEntry rows by star, from star 0; sent as SkillList. */
    SkillEntry: server(refs('SkillEntry')),
  },
  [],
);
