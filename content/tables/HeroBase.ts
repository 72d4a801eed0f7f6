import { int, pairs, ref, refs, server, table, text } from './columns';

/**
 * One row for each hero.
 *
 * - 300 is the default hero; 301 is the hero of the second battle mode; 500 stands in the limited-offer dialog
 */
export const HeroBase = table(
  'HeroBase',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Description. */
    Desc: text,
    /** 1 to 7. */
    Quality: int,
    /** Skeleton key. */
    Spine: text,
    /** Picture name under /img/hero/icon/; empty = the id. */
    Icon: text,
    /** Life at level 1. */
    Hp: int,
    /** Attack at level 1. */
    Atk: int,
    /** HeroCore row; 0 = none. */
    HeroCore: ref('HeroCore'),
    /** HeroEntry rows of the hero. */
    HeroEntry: server(refs('HeroEntry')),
    /** Item that pays for stars and for the unlock. */
    StarItem: server(int),
    /** Given for a hero drawn again, pairs [item id, count]. */
    ReplaceItem: server(pairs('Item')),
  },
  [],
);
