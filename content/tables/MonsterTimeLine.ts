import { int, refs, table } from './columns';

/** Three casts, each up to 0.9 s late, and the end of the cycle. */
const times = [
  [1200, 2100],
  [4200, 5100],
  [7200, 8100],
  [9500, 9500],
];

/** The steps of a region's boss. */
export const timeLine = (region: number): number[] => times.map((_, step) => 10 * region + step + 1);
/** Above half life, and below. */
export const phases = [1, 2];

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
  [1, 2, 3, 4, 5].flatMap((region) =>
    timeLine(region).map((Id, step) => {
      const [Time1, Time2] = times[step] ?? [];
      return { Id, Time1, Time2, SkillGroup: step < 3 ? phases.map((phase) => 10 * Id + phase) : [] };
    }),
  ),
);
