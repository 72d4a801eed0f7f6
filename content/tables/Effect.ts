import { int, ints, ref, table, text } from './columns';

/**
 * One row for each visual: prefab, skeleton, frame clip or picture; the only table whose rows stay writable.
 *
 * - no list of lists in this table: its wrappers are not unwrapped
 * - preloaded at every stage start: 1, 67 (pictures), 97, 99, 101, 31004 (skeletons)
 * - played by the battle: 40, 51, 73, 74, 83, 84, 91, 92, 98, 115, 120, 137, 2001 to 2009, 3001, 3002, 4001, 4002, 30001, 31005, 50000, 50001
 * - dragon head 12001, 12002; hero-skill background 60001; background behind cores 20013; skill looks 9 and 132
 * - purchase panels 20005, 20006, 20007; card flip 31005 (its Path is a clip)
 * - second battle mode: 6, 10, 14, 19, 34, 48, of which 6, 19 and 48 are skeletons
 */
export const Effect = table(
  'Effect',
  {
    Id: int,
    /** Name in the effect browser and in logs. */
    Name: text,
    /** 1 skeleton, 2 frame clip, 3 picture. */
    Type: int,
    /** Prefab route in the game bundle. */
    PrefabPath: text,
    /** Key of the skeleton, the clip or the picture. */
    Path: text,
    /** Skin; empty = "default". */
    SkinName: text,
    /** 1 = loops, 2 = once; no other value, the code has two different tests. */
    Loop: int,
    /** 1/10000; 0 = 10000. */
    Scale: int,
    /** [x, y] in pixels, or empty. */
    Offset: ints,
    /** 1 = drawn with tint. */
    UseTint: int,
    /** Sound key played with it; empty = none. */
    Volume: text,
    /** Clip or sprite of the trail; empty = none. */
    MotionStreak: text,
    /** [head width or stroke, length or fade]. */
    MotionStreakLen: ints,
    /** Frame clip played before removal; empty = none. */
    HidePath: text,
    /** 1/10000; 0 = normal. */
    PlaySpeed: int,
    /** Effect row of the ground effect; 0 = none. */
    GroundId: ref('Effect'),
  },
  [],
);
