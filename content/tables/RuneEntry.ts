import { int, ints, refs, server, table, text } from './columns';

/**
 * One row for each attribute that a gem can carry.
 *
 * - 3001 and 3002 fill the reroll animation
 */
export const RuneEntry = table(
  'RuneEntry',
  {
    Id: int,
    /** A slot takes one gem of a group. */
    Group: int,
    /** Text. */
    Desc: text,
    /** Cores that it names; 0 = none. */
    CoreBaseId: ints,
    /** SkillEntry rows. */
    SkillEntryId: refs('SkillEntry'),
    /** 1 = effects are summed over gems. */
    CanAdd: int,
    /** Slot whose gems can roll it. */
    EquipPart: server(int),
    /** Lowest gem quality that can roll it. */
    Quality: server(int),
  },
  [],
);
