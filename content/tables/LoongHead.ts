import { int, intRows, picture, ref, server, table } from './columns';

/**
 * One row for each dragon.
 */
export const LoongHead = table(
  'LoongHead',
  {
    Id: int,
    /** Effect row of the picture on the screen. */
    Spine2: ref('Effect'),
    /** Path, points [x, y], y upwards; at least two. */
    mapArr: intRows,
    /** The head's hit on the hero. */
    Atk: server(int),
    /** Crawl speed, units per second. */
    MoveSpeed: server(int),
    /** Ms of a backward move. */
    BackTime: server(int),
    /** Speed of a backward move; negative, or it never backs off. */
    BackSpeed: server(int),
    /** Frenzy chance, 1/10000. */
    InitCrazy: server(int),
    /** Chance added by a dead group, 1/10000. */
    DieAddCrazy: server(int),
    /** Ms of frenzy. */
    CrazyTime: server(int),
    /** Speed added in frenzy. */
    CrazySpeed: server(int),
    /** Spacing of the segments. */
    SnakeNodeIndent: server(int),
    /** Effect row of the head, 12001 or 12002. */
    HeadSpine: server(ref('Effect')),
    /** Picture of the body. */
    BodyImg: server(picture('snakeBody/', true)),
    /** Segments per group. */
    Size: server(int),
  },
  [],
);
