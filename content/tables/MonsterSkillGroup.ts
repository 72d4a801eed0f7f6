import { int, intRows, ints, table } from './columns';

/**
 * One row for each conditional skill choice of a boss.
 */
export const MonsterSkillGroup = table(
  'MonsterSkillGroup',
  {
    Id: int,
    /** Condition kinds; 1 = boss life band. */
    ConditionType: ints,
    /** One pair for each condition; for kind 1 two bounds in 1/10000. */
    CF: intRows,
    /** Pairs [MonsterSkill row, weight]. */
    SkillWeight: intRows,
  },
  [],
);
