import { int, ref, refs, table, text } from './columns';

/**
 * One row for each entry that a core opens by level.
 */
export const CoreEntry = table(
  'CoreEntry',
  {
    Id: int,
    /** Core level. */
    UnlockLevel: int,
    /** CoreSkill row shown by the detail button; 0 = none. */
    ShowSkillId: ref('CoreSkill'),
    /** Text with marks in braces. */
    Desc: text,
    /** 1 = the stronger entry. */
    Better: int,
    /** SkillEntry rows; 0 = none. */
    SkillEntryId: refs('SkillEntry'),
  },
  [],
);
