import { decimals, int, ints, ref, signed, table, text } from './columns';

/**
 * One row for each map hazard.
 */
export const StageSkill = table(
  'StageSkill',
  {
    Id: int,
    Name: text,
    /** Effect row of the strike. */
    Spine: ref('Effect'),
    /** Prefab route of the warning. */
    WarnPrefab: text,
    /** [x flag, y flag]: 1 = strikes at the hero's x or y. */
    LockHero: ints,
    /** Ms between strikes. */
    CD: int,
    /** Ms of warning. */
    WarnTime: int,
    /** [low, high] as multiples of half the field width; empty = [-1, 1]. */
    XRand: signed(decimals),
    /** [low, high] as multiples of half the screen height; empty = [-1, 1]. */
    YRand: signed(decimals),
    /** Damage, 1/10000 of the hero's full life. */
    Harm: int,
    /** Area lines in which it runs; empty = all. */
    Area: ints,
    /** Speed up the screen. */
    MoveSpeed: int,
    /** Radius of the strike. */
    Radius: int,
  },
  [
    {
      Id: 21,
      Name: '泥泡',
      Spine: 9306,
      WarnPrefab: 'prefab/map/warnGrow',
      LockHero: [0, 0],
      CD: 9000,
      WarnTime: 1800,
      XRand: [-0.9, 0.9],
      YRand: [-0.4, 0.2],
      Harm: 400,
      Radius: 80,
    },
    {
      Id: 31,
      Name: '落石',
      Spine: 9301,
      WarnPrefab: 'prefab/map/warnGrow',
      LockHero: [1, 1],
      CD: 14000,
      WarnTime: 1000,
      Harm: 600,
      Radius: 70,
    },
    {
      Id: 32,
      Name: '流沙',
      Spine: 9302,
      WarnPrefab: 'prefab/map/warnBlink',
      LockHero: [0, 0],
      CD: 10000,
      WarnTime: 1600,
      XRand: [-0.9, 0.9],
      YRand: [-0.4, 0.2],
      Harm: 500,
      Area: [8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 35, 36, 37, 38, 39],
      MoveSpeed: 120,
      Radius: 90,
    },
    {
      Id: 41,
      Name: '冰柱',
      Spine: 9303,
      WarnPrefab: 'prefab/map/warnGrow',
      LockHero: [1, 0],
      CD: 12000,
      WarnTime: 800,
      YRand: [-0.3, 0.1],
      Harm: 600,
      Radius: 65,
    },
    {
      Id: 51,
      Name: '火山弹',
      Spine: 9304,
      WarnPrefab: 'prefab/map/warnBlink',
      LockHero: [1, 1],
      CD: 12000,
      WarnTime: 1000,
      Harm: 700,
      Radius: 75,
    },
    {
      Id: 52,
      Name: '熔岩泡',
      Spine: 9305,
      WarnPrefab: 'prefab/map/warnGrow',
      LockHero: [0, 0],
      CD: 8000,
      WarnTime: 1800,
      XRand: [-1, 1],
      YRand: [-0.5, 0.3],
      Harm: 500,
      Area: [
        6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 35, 36, 37, 38, 39,
        40, 41, 42, 43,
      ],
      MoveSpeed: 150,
      Radius: 80,
    },
  ],
);
