import { int, pair, ref, refs, table, text } from './columns';

/**
 * One row for each monster look (avatar); also the monster codex.
 *
 * - a row for the Avatar of every monster; at least one row of each of the types 1 to 3
 * - avatars 100 to 104 count as slimes in formation draws; 701 dies like a minor; 900 is the first boss of the boss trial
 * - 100 to 104, 200 to 207 and 300 to 305 are the palette of the group editor
 */
export const Pokedex = table(
  'Pokedex',
  {
    Id: int,
    /** 1 minor, 2 elite, 3 boss, 4 trap, 5 oneself. */
    Type: int,
    /** Size class; missing = 1. */
    BodyType: int,
    /** Name. */
    Name: text,
    /** Codex text. */
    Desc: text,
    /** Effect row with prefab and skeleton; 0 = frame animation. */
    Prefab: ref('Effect'),
    /** Effect row of the idle frames, used when Prefab is 0. */
    IdleAnim: ref('Effect'),
    /** Effect row of the death frames. */
    DieAnim: ref('Effect'),
    /** Effect row of the hurt frames. */
    HurtAnim: ref('Effect'),
    /** Effect row of the angry frames. */
    AngryAnim: ref('Effect'),
    /** Effect row of the second hurt frames. */
    Hurt2Anim: ref('Effect'),
    /** Picture name under /img/monsters/library/; empty = the id. */
    Icon: text,
    /** Silhouette name under /img/monsters/library/; empty = the id. */
    Mask: text,
    /** WeakAndResImg rows. */
    Weak: refs('WeakAndResImg'),
    /** WeakAndResImg rows (not pairs as in Monster). */
    ElementResistance: refs('WeakAndResImg'),
    /** One-time codex reward [item id, count]. */
    Reward: pair('Item'),
  },
  [],
);
