import { int, intRows, ints, pairs, table } from './columns';
import { phases, timeLine } from './MonsterTimeLine';

/**
 * Three skills for the first half of the hp and three for the second, by time line. The first skill of a boss belongs to
 * it alone.
 */
const skills: Record<number, number[][]> = {
  1: [
    [1761, 1651, 951],
    [1761, 1651, 1951],
  ],
  2: [
    [1762, 251, 3051],
    [1762, 451, 2551],
  ],
  3: [
    [1763, 1651, 1755],
    [1763, 1651, 451],
  ],
  4: [
    [1764, 651, 251],
    [1764, 651, 951],
  ],
  5: [
    [1765, 351, 251],
    [1765, 1756, 2651],
  ],
  // Elders: old mushroom, old toad, boar, captain and cook.
  11: [
    [951, 1751, 1651],
    [951, 1951, 1651],
  ],
  12: [
    [251, 1952, 1753],
    [251, 1952, 1752],
  ],
  13: [
    [1051, 1755, 1651],
    [1051, 1754, 1651],
  ],
  14: [
    [651, 1751, 951],
    [651, 1756, 951],
  ],
  15: [
    [351, 1754, 251],
    [351, 1752, 251],
  ],
  // Elders: spider, warden, mountain crab, snowy warden and fat lava king.
  21: [
    [3051, 1751, 951],
    [3051, 1753, 1751],
  ],
  22: [
    [451, 1751, 1651],
    [451, 1754, 2551],
  ],
  23: [
    [1651, 451, 1755],
    [1651, 451, 1752],
  ],
  24: [
    [451, 651, 1753],
    [451, 651, 1754],
  ],
  25: [
    [251, 2651, 1751],
    [251, 2651, 1756],
  ],
  // Boar and warden in the first region.
  31: [
    [1051, 1751, 1651],
    [1051, 1754, 1651],
  ],
  41: [
    [451, 1751, 1651],
    [451, 1754, 1651],
  ],
};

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
  Object.entries(skills).flatMap(([line, sets]) =>
    timeLine(Number(line))
      .slice(0, 3)
      .flatMap((step, turn) =>
        phases.map((phase) => {
          const set = sets[phase - 1] ?? [];
          return {
            Id: 10 * step + phase,
            ConditionType: [1],
            CF: [phase === 1 ? [10000, 5000] : [5000, 0]],
            // The skills are cast in turn. Sometimes the next one comes earlier.
            SkillWeight: [
              [set[turn] ?? 0, 70],
              [set[(turn + 1) % set.length] ?? 0, 30],
            ],
          };
        }),
      ),
  ),
);
