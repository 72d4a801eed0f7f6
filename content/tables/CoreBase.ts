import { int, ints, ref, refs, table, text, textRows } from './columns';

/**
 * One row for each core: a battle companion with its skills.
 *
 * - 10001 is the hero's own core and exists always
 * - 50001 and 40001 form the line-up of a new player; 50003, 20002, 30002, 40002, 70002 and 80002 are featured by offers
 * - id mod 10000 = 9: never offered in battle; = 2: stays at level 0 until owned
 * - no core has id 14
 * - CoreShow names in this order: "伤害", "射程", "冷却"; keys: SkillCF, RngCF, CDCF, PenNumAdd, BounceCountAdd, LaunchNumAdd, BoundaryReboundAdd, AtkScopeAdd, Duration
 * - UserFlag holds 1
 */
export const CoreBase = table(
  'CoreBase',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Description. */
    Desc: text,
    /** 1 to 7. */
    Quality: int,
    /** Element, page of the attribute mark. */
    Type: int,
    /** Server flags on which the core exists; 3 keeps it out of the skill-to-core lookup. */
    UserFlag: ints,
    /** CoreBullet rows; the first is the main skill. */
    CoreBulletId: refs('CoreBullet'),
    /** Effect row of the companion in battle; 0 = none. */
    BattleSpine: ref('Effect'),
    /** Effect row of the figure in screens. */
    Spine: ref('Effect'),
    /** Picture name under /img/skill/icon/; empty = the id. */
    Icon: text,
    /** Picture name under /img/pet/icon/; empty = the id. */
    Avatar: text,
    /** Picture of the core's skill. */
    SkillIcon: text,
    /** Name of the core's skill. */
    SkillName: text,
    /** Text of the core's skill. */
    SkillDesc: text,
    /** Value rows [display name, value key, CoreBullet row as text]. */
    CoreShow: textRows,
    /** CoreEntry rows in display order. */
    CoreEntryId: refs('CoreEntry'),
    /** Order within a quality, ascending. */
    Sort: int,
    /** 1 = not in the core grid. */
    Hide: int,
    /** Stage from which upgrades light the red dot. */
    UnlockStage: int,
    /** Item id of the core's shard. */
    PetShard: int,
  },
  [],
);
