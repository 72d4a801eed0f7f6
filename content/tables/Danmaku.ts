import { E_MonSkillMoveMode } from '../battleCodes';
import { code, int, ints, type RowOf, ref, signed, table } from './columns';
import { must } from './rules';

const columns = {
  Id: int,
  /** Range, waves. */
  WaveCount: ints,
  /** Range, ms between waves. */
  WaveInterval: ints,
  /** Range, degrees, first wave. */
  InitialAngleOffset: signed(ints),
  /** Range, degrees added after each wave. */
  AngleOffset: signed(ints),
  /** X offsets of the fans; empty = the monster itself. */
  SpawnPoint: signed(ints),
  /** Range, degrees of a fan. */
  Coverage: ints,
  /** Range, bullets per fan. */
  BulletCount: ints,
  /** Range, pixels per second. */
  BulletSpeed: ints,
  /** Target: 0 the hero's place at the time of the cast, 1 his present place, 2 straight down. */
  IsAiming: int,
  MoveMode: code(E_MonSkillMoveMode),
  /** First value: with MoveMode 1 the turn rate in degrees per second, with 5 the pull to the left in pixels per second². */
  CF1: signed(ints),
  /** [strength, distance] of the homing, for MoveMode 1 and 5; empty = none. */
  BulletLockConfig: ints,
  /** First value: diameter. */
  Size: ints,
  /** Effect row of the bullet. */
  Effect: ref('Effect'),
};

const patterns: RowOf<typeof columns>[] = [
  {
    Id: 1,
    WaveCount: [3, 4],
    WaveInterval: [600],
    InitialAngleOffset: [0],
    AngleOffset: [0],
    Coverage: [60],
    BulletCount: [3, 5],
    BulletSpeed: [260, 300],
    IsAiming: 1,
    MoveMode: 'Straight',
    Size: [44],
    Effect: 67,
  },
  {
    Id: 2,
    WaveCount: [4],
    WaveInterval: [450],
    InitialAngleOffset: [0, 20],
    AngleOffset: [15],
    Coverage: [330],
    BulletCount: [12],
    BulletSpeed: [220],
    IsAiming: 2,
    MoveMode: 'Straight',
    Size: [40],
    Effect: 9111,
  },
  {
    Id: 3,
    WaveCount: [5],
    WaveInterval: [400],
    InitialAngleOffset: [0],
    AngleOffset: [0],
    SpawnPoint: [-220, -70, 70, 220],
    Coverage: [0],
    BulletCount: [1],
    BulletSpeed: [240],
    IsAiming: 2,
    MoveMode: 'Sine',
    CF1: [120],
    Size: [44],
    Effect: 9112,
  },
  {
    Id: 4,
    WaveCount: [4],
    WaveInterval: [500],
    // All bullets meet at the hero's place at the time of the cast, so he has to move before the next cast.
    BulletCount: [2],
    BulletSpeed: [280],
    MoveMode: 'Bezier2',
    Size: [42],
    Effect: 1,
  },
  {
    Id: 5,
    WaveCount: [3],
    WaveInterval: [700],
    InitialAngleOffset: [0],
    AngleOffset: [0],
    Coverage: [120],
    BulletCount: [4],
    BulletSpeed: [300],
    IsAiming: 2,
    MoveMode: 'Parabola',
    CF1: [70],
    Size: [46],
    Effect: 9112,
  },
  {
    Id: 6,
    WaveCount: [2],
    WaveInterval: [900],
    InitialAngleOffset: [0],
    AngleOffset: [0],
    Coverage: [100],
    BulletCount: [3],
    BulletSpeed: [200],
    IsAiming: 1,
    MoveMode: 'Straight',
    BulletLockConfig: [60, 500],
    Size: [48],
    Effect: 67,
  },
  // A single slow bullet, which new players can easily avoid.
  {
    Id: 7,
    WaveCount: [1],
    WaveInterval: [0],
    BulletCount: [1],
    BulletSpeed: [170],
    IsAiming: 1,
    MoveMode: 1,
    Size: [48],
    Effect: 67,
  },
  // The next five patterns belong to one boss each. This one: rows of leaves from one side. The side from which they come is
  // soon free.
  {
    Id: 11,
    WaveCount: [4],
    WaveInterval: [800],
    InitialAngleOffset: [-24, 24],
    SpawnPoint: [-330, -110, 110, 330],
    BulletCount: [1],
    BulletSpeed: [210],
    IsAiming: 2,
    MoveMode: 1,
    Size: [50],
    Effect: 9114,
  },
  // A few large bubbles, from left to right, that follow the hero a little.
  {
    Id: 12,
    WaveCount: [5],
    WaveInterval: [550],
    InitialAngleOffset: [-44],
    AngleOffset: [22],
    BulletCount: [1],
    BulletSpeed: [170],
    IsAiming: 2,
    MoveMode: 1,
    BulletLockConfig: [45, 420],
    Size: [96],
    Effect: 9115,
  },
  // Walls of stones with one gap. Each wall is tilted a little more, so that the gap moves.
  {
    Id: 13,
    WaveCount: [2],
    WaveInterval: [1300],
    InitialAngleOffset: [-9, 3],
    AngleOffset: [6],
    SpawnPoint: [-360, -290, -220, -150, 130, 200, 270, 340],
    BulletCount: [1],
    BulletSpeed: [210],
    IsAiming: 2,
    MoveMode: 1,
    Size: [52],
    Effect: 9116,
  },
  // Snowflakes with six curved arms.
  {
    Id: 14,
    WaveCount: [4],
    WaveInterval: [520],
    InitialAngleOffset: [0, 60],
    AngleOffset: [10],
    Coverage: [300],
    BulletCount: [6],
    BulletSpeed: [200],
    IsAiming: 2,
    MoveMode: 1,
    CF1: [6],
    Size: [46],
    Effect: 9117,
  },
  // A row of sparks that sweeps from one side to the other. The hero is safe between two of them.
  {
    Id: 15,
    WaveCount: [11],
    WaveInterval: [170],
    InitialAngleOffset: [-60, -50],
    AngleOffset: [11],
    BulletCount: [1],
    BulletSpeed: [290],
    IsAiming: 2,
    MoveMode: 1,
    Size: [54],
    Effect: 9118,
  },
];

/** Patterns with other bullets, for opponents in the arena: id of the copy, id of the pattern, and `Effect` row. */
export const duels = [
  [1781, 1, 9151],
  [1782, 5, 9151],
  [1783, 2, 9152],
  [1784, 4, 9153],
  [1785, 1, 9154],
  [1786, 1, 9155],
  [1787, 5, 9156],
  [1788, 4, 9156],
  [1789, 2, 9157],
  [1790, 6, 9158],
  [1791, 5, 9159],
] as const;

/**
 * One row for each bullet pattern of monsters; a range [a, b] is drawn, [a] is fixed, empty is 0.
 */
export const Danmaku = table('Danmaku', columns, [
  ...patterns,
  ...duels.flatMap(([Id, pattern, Effect]) => patterns.filter((row) => row.Id === pattern).map((row) => ({ ...row, Id, Effect }))),
]);

must(Danmaku, 'MoveMode', 'a way that the hero can leave', ({ MoveMode }) => MoveMode !== 2);
