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
  [
    {
      Id: 111,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [1651, 70],
        [1751, 30],
      ],
    },
    {
      Id: 112,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [1651, 70],
        [1752, 30],
      ],
    },
    {
      Id: 121,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [1751, 70],
        [951, 30],
      ],
    },
    {
      Id: 122,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [1752, 70],
        [1951, 30],
      ],
    },
    {
      Id: 131,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [951, 70],
        [1651, 30],
      ],
    },
    {
      Id: 132,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [1951, 70],
        [1651, 30],
      ],
    },
    {
      Id: 211,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [251, 70],
        [1753, 30],
      ],
    },
    {
      Id: 212,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [451, 70],
        [1752, 30],
      ],
    },
    {
      Id: 221,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [1753, 70],
        [3051, 30],
      ],
    },
    {
      Id: 222,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [1752, 70],
        [2551, 30],
      ],
    },
    {
      Id: 231,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [3051, 70],
        [251, 30],
      ],
    },
    {
      Id: 232,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [2551, 70],
        [451, 30],
      ],
    },
    {
      Id: 311,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [1051, 70],
        [1755, 30],
      ],
    },
    {
      Id: 312,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [1051, 70],
        [1754, 30],
      ],
    },
    {
      Id: 321,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [1755, 70],
        [1651, 30],
      ],
    },
    {
      Id: 322,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [1754, 70],
        [451, 30],
      ],
    },
    {
      Id: 331,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [1651, 70],
        [1051, 30],
      ],
    },
    {
      Id: 332,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [451, 70],
        [1051, 30],
      ],
    },
    {
      Id: 411,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [651, 70],
        [1751, 30],
      ],
    },
    {
      Id: 412,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [651, 70],
        [1756, 30],
      ],
    },
    {
      Id: 421,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [1751, 70],
        [251, 30],
      ],
    },
    {
      Id: 422,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [1756, 70],
        [951, 30],
      ],
    },
    {
      Id: 431,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [251, 70],
        [651, 30],
      ],
    },
    {
      Id: 432,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [951, 70],
        [651, 30],
      ],
    },
    {
      Id: 511,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [351, 70],
        [1754, 30],
      ],
    },
    {
      Id: 512,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [351, 70],
        [1756, 30],
      ],
    },
    {
      Id: 521,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [1754, 70],
        [251, 30],
      ],
    },
    {
      Id: 522,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [1756, 70],
        [2651, 30],
      ],
    },
    {
      Id: 531,
      ConditionType: [1],
      CF: [[10000, 5000]],
      SkillWeight: [
        [251, 70],
        [351, 30],
      ],
    },
    {
      Id: 532,
      ConditionType: [1],
      CF: [[5000, 0]],
      SkillWeight: [
        [2651, 70],
        [351, 30],
      ],
    },
  ],
);
