import { int, refs, table } from './columns';

/** Earliest and latest time of each cast in ms, and the end of the cycle. */
const times = [
  [1200, 2100],
  [4200, 5100],
  [7200, 8100],
  [9500, 9500],
];

/** Number of an elder's time line. The time line of a boss has the number of its region. */
export const elderLine = (region: number, which: number): number => 10 * (which + 1) + region;
export const timeLine = (line: number): number[] => times.map((_, step) => 10 * line + step + 1);
const regions = [1, 2, 3, 4, 5];
const elders = [0, 1].flatMap((which) => regions.map((region) => elderLine(region, which)));
/** Bosses, elders, and the two other elders of the first region. */
const lines = [...regions, ...elders, elderLine(1, 2), elderLine(1, 3)];
/** Time lines of bosses and elders whose casts are easy to avoid: they cast more often. */
const quick = [1, 2, 4, elderLine(2, 0), elderLine(2, 1)];
/** First and second half of the boss's hp. */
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
      const [Time1, Time2] = times[step]?.map((time) => time * (quick.includes(line) ? 0.75 : 1)) ?? [];
      return { Id, Time1, Time2, SkillGroup: step < 3 ? phases.map((phase) => 10 * Id + phase) : [] };
    }),
  ),
);
