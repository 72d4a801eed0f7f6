import { int, intRows, picture, ref, server, table } from './columns';
import { must } from './rules';

/** To and fro across the field, from above the screen down to the hero. */
const path = [
  [-460, 520],
  [280, 520],
  [280, 380],
  [-280, 380],
  [-280, 240],
  [280, 240],
  [280, 100],
  [-280, 100],
  [-280, -40],
  [0, -40],
  [0, -180],
];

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
  [
    { Id: 1, figure: 12001, MoveSpeed: 34, CrazySpeed: 30 },
    { Id: 2, figure: 12002, MoveSpeed: 40, CrazySpeed: 40 },
  ].map(({ figure, ...dragon }) => ({
    ...dragon,
    Spine2: figure,
    HeadSpine: figure,
    BodyImg: `${figure}`,
    mapArr: path,
    Atk: 150,
    BackTime: 3000,
    BackSpeed: -160,
    InitCrazy: 500,
    DieAddCrazy: 1000,
    CrazyTime: 3000,
    SnakeNodeIndent: 80,
    Size: 4,
  })),
);

must(LoongHead, 'mapArr', 'a path of at least two points', (dragon) => dragon.mapArr.length > 1);
must(LoongHead, 'BackSpeed', 'below 0, or it never backs off', (dragon) => dragon.BackSpeed < 0);
