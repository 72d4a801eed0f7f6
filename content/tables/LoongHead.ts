import { int, intRows, picture, ref, server, signed, table } from './columns';

/** Heights of the path's rows, from the cloud at the top of the screen to the hero. */
const rows = [505, 365, 225, 85, -55];
const half = 270;
const turn = 70;
const end = [0, -130];

/** The path runs from side to side with round turns. */
const path = rows.flatMap((y, row) => {
  const side = row % 2 ? -1 : 1;
  const from = row ? [] : [[-400, y]];
  if (row === rows.length - 1) return [...from, [-60, y], [-30, y - 8], [-8, y - 30], end];
  const bend = Array.from({ length: 9 }, (_, i) => {
    const angle = (i / 8) * Math.PI;
    return [Math.round(side * (half + turn * Math.sin(angle))), Math.round(y - turn + turn * Math.cos(angle))];
  });
  return [...from, ...bend];
});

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
    mapArr: signed(intRows),
    /** Damage of the head when it touches the hero. */
    Atk: server(int),
    /** Crawl speed, units per second. */
    MoveSpeed: server(int),
    /** Ms of a backward move. */
    BackTime: server(int),
    /** Speed of a backward move; negative, or it never backs off. */
    BackSpeed: server(signed(int)),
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
    { Id: 1, figure: 12001, MoveSpeed: 90, CrazySpeed: 60 },
    { Id: 2, figure: 12002, MoveSpeed: 100, CrazySpeed: 66 },
  ].map(({ figure, ...dragon }) => ({
    ...dragon,
    // The dragon in its lair.
    Spine2: figure + 10,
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
