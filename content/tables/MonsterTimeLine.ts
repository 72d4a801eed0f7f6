import { int, refs, table } from './columns';

/** Three casts, each up to 0.9 s late, and the end of the cycle. */
const times = [
  [1200, 2100],
  [4200, 5100],
  [7200, 8100],
  [9500, 9500],
];

/** Whose steps these are: the boss of a region by its number, or one of its two elders. */
export const elderLine = (region: number, which: number): number => 10 * (which + 1) + region;
export const timeLine = (line: number): number[] => times.map((_, step) => 10 * line + step + 1);
const regions = [1, 2, 3, 4, 5];
export const lines = [regions, ...[0, 1].map((which) => regions.map((region) => elderLine(region, which)))].flat();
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
  lines.flatMap((line) =>
    timeLine(line).map((Id, step) => {
      const [Time1, Time2] = times[step] ?? [];
      return { Id, Time1, Time2, SkillGroup: step < 3 ? phases.map((phase) => 10 * Id + phase) : [] };
    }),
  ),
);
