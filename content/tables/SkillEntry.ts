import { int, ints, table } from './columns';

/**
 * One row for each change that cards, gear or talents make to skills and stats.
 *
 * - 10011 runs at every battle start (10091 with server flag 3) and must teach the first skill: EffectType 303, Target [card id]
 * - 51061 and 5902001 are named by the code
 * - no cycle of timing triggers: copies keep their triggers
 */
export const SkillEntry = table(
  'SkillEntry',
  {
    Id: int,
    /** 100 to 632; the EntryInfo row gives its text. */
    EffectType: int,
    /** Skill, card, buff or attribute ids, by EffectType. */
    Target: ints,
    /** By EffectType. */
    EffectValue1: ints,
    /** By EffectType. */
    EffectValue2: ints,
    /** By EffectType. */
    EffectValue3: ints,
    /** 1 = waits for its card; belongs last in a list. */
    IsQualityChange: int,
  },
  [],
);
