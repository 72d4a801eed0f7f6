import { int, ints, ref, table, text } from './columns';

/**
 * One row for each hero skill.
 *
 * - 6001012 and 6001013 exist beside any impact skill (6001011, 6001014 to 6001017); 8001011 beside 8001012
 * - CD above 0 needs HurtMode 1 or a Duration above 0, else it fires once
 * - ids 10 x id + 1, 1000 x id + 150 and 1000 x id + 153 are derived in battle: keep them free
 * - column names equal members of E_SkillAttributeType and are part of the contract
 */
export const CoreBullet = table(
  'CoreBullet',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** 1 = fired from the companion when it is on the field. */
    IsHeroShoot: int,
    /** Range measured 1 vertically, 2 in a straight line. */
    AtkScopeType: int,
    /** Attack range. */
    AtkScopeTypeValue: int,
    /** Skills that the projectile summons. */
    SummonId: ints,
    /** Distance after which it vanishes; 0 = none. */
    DisappearDis: int,
    /** Motion, 1 to 28. */
    AtkMode: int,
    /** Parameters of the motion. */
    AtkModeParam: ints,
    /** Skill whose damage factor is used when its own is 0. */
    DmgExtend: int,
    /** HeroBullet row. */
    HeroBulletId: ref('HeroBullet'),
    /** Units per second; ms per turn for surround blades. */
    Spd: int,
    /** Element, 1 to 6. */
    DmgType: int,
    /** 1 box, 2 circle, 3 and 4 the prefab's collider. */
    HurtScopeType: int,
    /** [width, height] or [radius]. */
    Rng: ints,
    /** Ms between waves. */
    AS: int,
    /** Waves per firing. */
    LaunchCount: int,
    /** Projectiles per wave. */
    LaunchNum: int,
    /** Monsters passed through. */
    PenNum: int,
    /** Bounces between monsters. */
    BounceCount: int,
    /** Rebounds off the border. */
    BoundaryRebound: int,
    /** 1 once per monster, 2 every DmgInterval, 3 on every contact, 4 no damage. */
    HurtMode: int,
    /** Ms of life. */
    Duration: int,
    /** Ms between hits. */
    DmgInterval: int,
    /** Layer, 1 to 8. */
    ReachesType: int,
    /** Ms; 0 = never fires by itself. */
    CD: int,
    /** Pull on hit monsters. */
    PullPower: int,
    /** Push on hit monsters. */
    RepelPower: int,
    /** Shown by the tuning panel; no battle rule reads it. */
    TargetNum: int,
  },
  [],
);
