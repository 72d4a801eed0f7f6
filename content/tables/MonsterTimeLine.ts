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
  [
    { Id: 11, Time1: 1200, Time2: 2100, SkillGroup: [111, 112] },
    { Id: 12, Time1: 4200, Time2: 5100, SkillGroup: [121, 122] },
    { Id: 13, Time1: 7200, Time2: 8100, SkillGroup: [131, 132] },
    { Id: 14, Time1: 9500, Time2: 9500 },
    { Id: 21, Time1: 1200, Time2: 2100, SkillGroup: [211, 212] },
    { Id: 22, Time1: 4200, Time2: 5100, SkillGroup: [221, 222] },
    { Id: 23, Time1: 7200, Time2: 8100, SkillGroup: [231, 232] },
    { Id: 24, Time1: 9500, Time2: 9500 },
    { Id: 31, Time1: 1200, Time2: 2100, SkillGroup: [311, 312] },
    { Id: 32, Time1: 4200, Time2: 5100, SkillGroup: [321, 322] },
    { Id: 33, Time1: 7200, Time2: 8100, SkillGroup: [331, 332] },
    { Id: 34, Time1: 9500, Time2: 9500 },
    { Id: 41, Time1: 1200, Time2: 2100, SkillGroup: [411, 412] },
    { Id: 42, Time1: 4200, Time2: 5100, SkillGroup: [421, 422] },
    { Id: 43, Time1: 7200, Time2: 8100, SkillGroup: [431, 432] },
    { Id: 44, Time1: 9500, Time2: 9500 },
    { Id: 51, Time1: 1200, Time2: 2100, SkillGroup: [511, 512] },
    { Id: 52, Time1: 4200, Time2: 5100, SkillGroup: [521, 522] },
    { Id: 53, Time1: 7200, Time2: 8100, SkillGroup: [531, 532] },
    { Id: 54, Time1: 9500, Time2: 9500 },
  ],
);
