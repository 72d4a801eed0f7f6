import { int, ints, ref, table } from './columns';

/**
 * One row for each bullet pattern of monsters; a range [a, b] is drawn, [a] is fixed, empty is 0.
 */
export const Danmaku = table(
  'Danmaku',
  {
    Id: int,
    /** Range, waves. */
    WaveCount: ints,
    /** Range, ms between waves. */
    WaveInterval: ints,
    /** Range, degrees, first wave. */
    InitialAngleOffset: ints,
    /** Range, degrees added after each wave. */
    AngleOffset: ints,
    /** X offsets of the fans; empty = the monster itself. */
    SpawnPoint: ints,
    /** Range, degrees of a fan. */
    Coverage: ints,
    /** Range, bullets per fan. */
    BulletCount: ints,
    /** Range, pixels per second. */
    BulletSpeed: ints,
    /** 0 at the hero's place at the cast, 1 at his present place, 2 straight down. */
    IsAiming: int,
    /** 1 straight, 2 and 3 curves, 4 sine, 5 parabola. */
    MoveMode: int,
    /** First value: turn rate, degrees per second. */
    CF1: ints,
    /** [homing strength, homing distance]; empty = none. */
    BulletLockConfig: ints,
    /** First value: diameter. */
    Size: ints,
    /** Effect row of the bullet. */
    Effect: ref('Effect'),
  },
  [],
);
