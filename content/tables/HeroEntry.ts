import { int, intRows, server, table, text } from './columns';

/**
 * One row for each attribute entry that heroes open by level.
 */
export const HeroEntry = table(
  'HeroEntry',
  {
    Id: int,
    /** Text. */
    Desc: text,
    /** Hero level. */
    UnlockLevel: int,
    /** 1 this hero, 2 all heroes. */
    Target: int,
    /** Pairs [attribute id, value], sent as SkillEntry. */
    ExtraAttr: server(intRows),
  },
  [],
);
