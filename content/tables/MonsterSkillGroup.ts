import { int, intRows, ints, pairs, table } from './columns';
import { phases, timeLine } from './MonsterTimeLine';

/** The skills of each region's boss, above half life and below. */
const skills = [
  [
    [1651, 1751, 951],
    [1651, 1752, 1951],
  ],
  [
    [251, 1753, 3051],
    [451, 1752, 2551],
  ],
  [
    [1051, 1755, 1651],
    [1051, 1754, 451],
  ],
  [
    [651, 1751, 251],
    [651, 1756, 951],
  ],
  [
    [351, 1754, 251],
    [351, 1756, 2651],
  ],
];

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
    SkillWeight: pairs('MonsterSkill'),
  },
  skills.flatMap((sets, index) =>
    timeLine(index + 1)
      .slice(0, 3)
      .flatMap((step, turn) =>
        phases.map((phase) => {
          const set = sets[phase - 1] ?? [];
          return {
            Id: 10 * step + phase,
            ConditionType: [1],
            CF: [phase === 1 ? [10000, 5000] : [5000, 0]],
            // Each skill has its turn, and now and then the next one comes early.
            SkillWeight: [
              [set[turn] ?? 0, 70],
              [set[(turn + 1) % set.length] ?? 0, 30],
            ],
          };
        }),
      ),
  ),
);
