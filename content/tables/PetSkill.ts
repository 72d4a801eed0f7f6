import { int, refs, table, text, texts } from './columns';

/**
 * One row for each pet skill.
 */
export const PetSkill = table(
  'PetSkill',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Picture name under /img/skill/icon/. */
    Icon: text,
    /** Text with {0}. */
    Desc: text,
    /** One value for {0} per star, from star 0. */
    DescParam: texts,
    /** SkillEntry rows per star, from star 0. */
    SkillEntry: refs('SkillEntry'),
  },
  [],
);
