import { decimals, int, ints, ref, table, text } from './columns';

/**
 * One row for each map hazard.
 */
export const StageSkill = table(
  'StageSkill',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Effect row of the strike. */
    Spine: ref('Effect'),
    /** Prefab route of the warning. */
    WarnPrefab: text,
    /** [x flag, y flag]: 1 = strikes at the hero's x or y. */
    LockHero: ints,
    /** Ms between strikes; the clock runs at half speed. */
    CD: int,
    /** Ms of warning; 400, 800, 1000, 1600, 1800, 2000 and 3000 blink, some other values never show. */
    WarnTime: int,
    /** [low, high] as multiples of half the field width; empty = [-1, 1]. */
    XRand: decimals,
    /** [low, high] as multiples of half the screen height; empty = [-1, 1]. */
    YRand: decimals,
    /** Damage, 1/10000 of the hero's full life. */
    Harm: int,
    /** Area lines in which it runs; empty = all. */
    Area: ints,
    /** Speed up the screen. */
    MoveSpeed: int,
    /** Radius of the strike. */
    Radius: int,
  },
  [],
);
