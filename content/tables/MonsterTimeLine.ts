import { int, refs, table } from './columns';

/**
 * One row for each step of a boss time line.
 */
export const MonsterTimeLine = table(
  'MonsterTimeLine',
  {
    Id: int,
    /** Ms from the start of the cycle, earliest. */
    Time1: int,
    /** Ms from the start of the cycle, latest. */
    Time2: int,
    /** MonsterSkillGroup rows. */
    SkillGroup: refs('MonsterSkillGroup'),
  },
  [],
);
