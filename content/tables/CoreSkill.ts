import { int, ints, ref, refs, table, text } from './columns';

/**
 * One row for each skill card.
 *
 * - 500 and 501 are fillers; card 1001 is replaced by 1103 on doors
 * - each core has one card with IsCore 1 and some upgrades; a first stage wants the own core and four others
 * - Weight above 10 x CountMax, since the wheel lowers it by 10 each time
 */
export const CoreSkill = table(
  'CoreSkill',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Picture name under /img/skill/icon/; also a frame of the atlas "gameDoor". */
    Icon: text,
    /** Text with values in braces. */
    Desc: text,
    /** 1 = learning it brings the core, 0 = upgrade. */
    IsCore: int,
    /** CoreBase row. */
    CoreBaseId: ref('CoreBase'),
    /** Cards learnt before; an id may repeat. */
    AppearCond: ints,
    /** Cards that remove this one. */
    DisappearCond: ints,
    UnlockLevel: int,
    /** Times per battle. */
    CountMax: int,
    /** Draw weight. */
    Weight: int,
    /** SkillEntry rows applied. */
    SkillEntryId: refs('SkillEntry'),
    SpecialSkillsIcon: int,
    /** Worn UmbrixCore rows under which it exists; empty = any. */
    Umbrix: ints,
    /** 1 = may stand on doors. */
    EventType: int,
    /** 1 = may stand on doors of the pet challenge. */
    TowerEvent: int,
  },
  [],
);
