// The draws: two capsule machines, and the three stones of the nature summon.
import type { Picture } from '../../../tools/pictures/picture';
import {
  at,
  box,
  type Colour,
  clip,
  drawing,
  ellipse,
  figure,
  fill,
  form,
  gloss,
  ink,
  limb,
  line,
  part,
  polygon,
  rays,
  smooth,
  starPoints,
  tone,
} from '../drawing/core';
import { badge } from '../drawing/parts';
import { icon, picture } from '../drawing/picture';
import { bush, grassTuft, pine, tree } from '../drawing/scenery';
import { elements } from './system';

/** The part of a larger drawing that begins at x, y. */
const piece = (
  name: string,
  [x, y, width, height]: readonly [number, number, number, number],
  draw: () => string,
  scale?: number,
): Picture => ({
  name,
  width,
  height,
  svg: drawing(x, y, width, height, draw),
  ...(scale && { scale }),
});

// ---------- Machines: both stand on 0,0 ----------

/** A capsule machine. Both machines have handle and tray at the same place. */
const machine = (colour: Colour): string =>
  figure(
    [
      part(box(-196, -220, 392, 216, 40), colour, { sx: -16, sy: -10, light: 7 }),
      part(box(-222, -238, 444, 50, 24), 'gold', { sy: -9, light: 6 }),
      part(box(-176, -28, 60, 34, 12), 'gold', { sy: -6 }),
      part(box(116, -28, 60, 34, 12), 'gold', { sy: -6 }),
    ],
    8,
  ) +
  form(ellipse(-92, -108, 56), 'cream', { line: 7, sy: -8, light: 6 }) +
  form(box(6, -162, 158, 116, 26), ['#5A2B3C', '#3B1B33', '#5A2B3C'], { line: 7, light: 0, sy: 12 });

/**
 * One outline for the back and the front of the globe, so both fit exactly. It spans -206 to 206
 * and -570 to -190; the pieces leave 10 around it for the outline.
 */
const glass = ellipse(0, -380, 206, 190);
/**
 * The opaque back. Whatever is to be seen in the globe has to be placed between this and the
 * front.
 */
const globe = (): string => figure([part(glass, ['#BFE3F7', '#8FC4E6', '#FFFFFF'], { sx: -14, sy: -12, light: 8 })], 8);
/**
 * The front is nearly clear, with an opacity of 0.16, plus outline and reflections. It is cut out
 * with the same frame as the back, so both go to the same position.
 */
const globeFront = (): string =>
  fill(glass, '#DDF3FF', 'opacity=".16"') +
  line(glass, ink, 8) +
  gloss(-130, -470, 46, 16, -46, 0.95) +
  gloss(-158, -408, 8, 14, -60, 0.95) +
  line('M150 -470Q186 -420 180 -350', '#fff', 13, 'opacity=".55"');

/** The ears of a fox. */
const ears = (): string =>
  figure(
    [-1, 1].map((side) => {
      // Multiplies x by -1 or 1, so one list of points gives both ears: 170 becomes -170 on the
      // left. The corner mark is passed on unchanged, or the tips would become round.
      const turned = (points: [number, number, number?][]) => smooth(points.map(([x, y, corner]) => [x * side, y, corner] as const));
      const inner = turned([
        [170, -500, 1],
        [178, -584, 1],
        [116, -546, 1],
      ]);
      // The outer points enclose the inner ones, which leaves an orange edge around the pale
      // inside of the ear.
      const outer = turned([
        [186, -470, 1],
        [196, -612, 1],
        [92, -556, 1],
      ]);
      return part(outer, 'orange', { sx: -6, sy: -6, light: 6, inside: fill(inner, '#FFD0B0') });
    }),
    8,
  );

/**
 * Counts from the machine's origin like the other pieces, hence the large negative y. The brim is
 * drawn after the crown and covers its lower part; the leaf comes last and hides the end of the
 * stalk.
 */
const hat = (): string => {
  // Four rows, 36 apart, of ten arcs of 34 each. A row is 340 wide, more than the crown, so no row
  // ends before its edge. They are passed as the inside of the crown, which limits them to its
  // shape.
  const scales = [0, 1, 2, 3]
    .map((row) => line(`M-170 ${-640 + row * 36}${'q17 22 34 0'.repeat(10)}`, '#C4591A', 5, 'opacity=".7"'))
    .join('');
  return figure(
    [
      part(smooth('-150,-528,1 -132,-640 -40,-700 60,-690 140,-630 152,-528,1 0,-500'), 'orange', {
        sx: -12,
        sy: -8,
        light: 7,
        inside: scales,
      }),
      part(box(-176, -546, 352, 44, 22), 'cream', { sy: -7 }),
      limb('M20 -690Q26 -726 58 -736', 'brown', 13),
      part(smooth('50,-738,1 84,-790 150,-780,1 130,-726 88,-712'), 'green', { sy: -6 }),
    ],
    8,
  );
};

/**
 * These names serve twice: as the colours and as the ends of the picture names, for example
 * capsule-grey. Renaming one changes the name of its picture.
 */
const capsules = ['grey', 'green', 'blue', 'purple', 'orange', 'red', 'pink', 'yellow', 'teal'] as const;
const capsule = (colour: Colour) => (): string => {
  // The cream half covers the coloured ellipse from y 0 down. The ink seam runs from -4 to 4, so a
  // cut at 0 leaves half of it on each part of the open capsule.
  const lower = fill(box(-50, 0, 100, 52), '#FFF9EA') + fill(box(-50, -4, 100, 8), ink);
  return figure([part(ellipse(0, 0, 46), colour, { sx: -4, sy: -7, light: 5, inside: lower }), gloss(-21, -23, 10, 6, -40)], 5);
};

/**
 * The four numbers are the left, top, width and height of a cut-out in the machine's coordinates.
 * Placing each piece at its left and top puts globe, ears and hat in the right position, on either
 * machine, since both share one frame. Keep a cut-out larger than its drawing, or the outline is
 * lost.
 */
const machines: Picture[] = [
  piece('machine-pet', [-232, -248, 464, 266], () => machine('red')),
  piece('machine-hero', [-232, -248, 464, 266], () => machine('purple')),
  piece('globe', [-216, -580, 432, 400], globe),
  piece('globe-front', [-216, -580, 432, 400], globeFront),
  piece('ears', [-210, -628, 420, 180], ears),
  piece('knob-gold', [-40, -602, 80, 60], () => figure([part(ellipse(0, -572, 30, 22), 'gold', { sy: -5 })], 8)),
  piece('hat', [-188, -806, 376, 318], hat),
  piece('handle', [-48, -19, 96, 38], () => figure([part(box(-42, -13, 84, 26, 13), 'gold', { sy: -5 })], 5)),
  ...capsules.map((colour) => icon(`capsule-${colour}`, 104, capsule(colour), 104)),
  // The two halves of a capsule that opens.
  icon('capsule-lid', 104, () => clip(box(-52, -52, 104, 52), capsule('white')()), 104),
  icon('capsule-cup', 104, () => clip(box(-52, 0, 104, 52), capsule('white')()), 104),
];

// ---------- Light ----------

const whiteGlow =
  '<radialGradient id="w"><stop offset="0" stop-color="#fff"/><stop offset=".4" stop-color="#fff" stop-opacity=".55"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>';
const lights: Picture[] = [
  // White, because the game tints it.
  { ...icon('light', 200, () => `${whiteGlow}<circle r="100" fill="url(#w)"/>`, 200), scale: 0.5 },
  {
    ...icon('light-rays', 600, () => `${whiteGlow}${fill(rays(0, 0, 300, 12, 0.26), 'url(#w)')}`, 600),
    scale: 0.75,
  },
  icon('sparkle', 48, () => fill(polygon(starPoints(0, 0, 23, 6.5, 4), 1), '#FFF6C8'), 48),
];

// ---------- Halls ----------

const curtain = (colour: Colour) => (): string =>
  figure(
    [
      part('M-40 -20H96C92 360 70 560 8 700L26 960H-40Z', colour, {
        sx: -10,
        light: 6,
        inside: line('M26 -20C26 400 16 560 -12 700M62 -20C60 380 42 560 2 690', tone(colour)[1], 8),
      }),
      part(box(-18, 684, 50, 30, 13), 'gold', { sy: -5 }),
    ],
    6,
  );

/** Continues the curtain at the side of wide windows. */
const cloth = (colour: Colour) => (): string => fill(box(0, 0, 68, 16), tone(colour)[0]) + fill(box(30, 0, 8, 16), tone(colour)[1]);

/**
 * Hangs nine flags on a curve. The rope is drawn first, so the flags cover it where they are
 * fastened.
 */
const bunting = (colours: Colour[]) => (): string => {
  const flags = Array.from({ length: 9 }, (_, i) => {
    // Position along the rope from 0 to 1. The 0.7 and 9.4 keep both ends equally free: the first
    // flag is at 0.074 and the last at 0.926.
    const t = (i + 0.7) / 9.4;
    // The colours repeat when there are fewer than nine. An empty list gives undefined here, and
    // the flag becomes cream.
    const flag = figure([part(polygon('-25,0 25,0 0,48', 4), colours[i % colours.length] ?? 'cream', { sy: -5 })], 4.5);
    // The same curve as the Q segment of the rope: from 60,0 past the control point 375,110 to
    // 690,0. At t = 0.5 this gives 375,55, the lowest point. The last value tilts the flags
    // roughly along the rope, by 14.5 degrees at the left end and -14.5 at the right. If the rope
    // changes, this formula must follow.
    return at(60 + 630 * t, 220 * t * (1 - t), 1, flag, (0.5 - t) * 34);
  });
  return line('M20 -14Q40 -7 60 0Q375 110 690 0Q710 -7 730 -14', ink, 6) + flags.join('');
};

/**
 * The origin is the middle of the upper surface. The shadow is the largest ellipse and reaches
 * from -310 to 310 and down to 78, just within the piece's cut-out.
 */
const dais = (colour: Colour) => (): string =>
  fill(ellipse(0, 16, 310, 62), ink, 'opacity=".3"') +
  fill(ellipse(0, 4, 306, 60), ink) +
  form(ellipse(0, 0, 298, 53), colour, { sx: 0, sy: -10, line: 0, light: 6 });

/**
 * Builds one set of pictures whose names end in the kind, so both halls have the same parts with
 * the same sizes. Ground and hem share the floor colour, and cloth and curtain the cloth colour,
 * so neighbouring pictures join without a visible change.
 */
const hall = (kind: string, [wall, floor]: readonly [string, string], cloths: Colour, stage: Colour, flags: Colour[]): Picture[] => [
  picture(`wall-${kind}`, 16, 16, () => fill(box(0, 0, 16, 16), wall)),
  picture(`ground-${kind}`, 16, 16, () => fill(box(0, 0, 16, 16), floor)),
  // The curtain's hem, which rises in the middle.
  picture(
    `floor-${kind}`,
    750,
    64,
    () => fill('M0 46Q375 -40 750 46V64H0Z', floor) + fill('M0 46Q375 -40 750 46V62Q375 -24 0 62Z', '#fff', 'opacity=".3"'),
  ),
  picture(`cloth-${kind}`, 68, 16, cloth(cloths), { tile: true }),
  piece(`curtain-${kind}`, [-30, -10, 140, 980], curtain(cloths), 1),
  piece(`bunting-${kind}`, [0, -20, 750, 130], bunting(flags)),
  piece(`dais-${kind}`, [-314, -66, 628, 146], dais(stage)),
];

// ---------- The glade ----------

const pines = (): string =>
  Array.from({ length: 9 }, (_, i) => pine(i * 92, 196 + (i % 2 && i < 8 ? 12 : 0), 0.9 + ((i % 8) % 3) * 0.1)).join('');
/**
 * Used for both the plain ground and the hill above it, so that no edge shows between them.
 */
const meadow = '#7FCB98';
/**
 * Scatters the tufts by remainders instead of random numbers, so the result is the same each time.
 * Number 0 stands at 30,30 and number 1 at 167,119; number 6 would be at 852 and wraps round to
 * 152.
 */
const tufts = (): string =>
  Array.from({ length: 26 }, (_, i) => grassTuft(30 + ((i * 137) % 700), 30 + ((i * 89) % 560), 0.7, '#58A87B')).join('');

/**
 * Ellipses from large to small: a dark edge, the pale bank, deep water and light water. The two of
 * water lie a little lower, which makes the far bank look broader than the near one.
 */
const spring = (): string =>
  fill(ellipse(0, 6, 236, 92), '#4E9F82') +
  fill(ellipse(0, 0, 226, 84), '#D8E0C4') +
  fill(ellipse(0, 4, 204, 70), '#3FA6CC') +
  fill(ellipse(0, 10, 196, 62), '#7FE0F0') +
  line('M-125 6q14 -10 28 0t28 0M55 30q14 -10 28 0t28 0M-15 -18q12 -8 24 0t24 0', '#fff', 5, 'opacity=".8"');

const stone = (): string => {
  // The upper edge of the side is straight and lies at -2, the middle of the top ellipse. The top
  // is drawn afterwards and hides this edge, so the side seems to curve around the stone.
  const side = part(smooth('-98,-2,1 98,-2,1 104,34 70,56 0,62 -70,56 -104,34'), 'stone', { sx: -10, sy: -8 });
  return (
    fill(ellipse(0, 34, 112, 34), ink, 'opacity=".25"') +
    figure([side, part(ellipse(0, -2, 99, 34), ['#C3CEE2', '#8E9BB8', '#EEF3FC'], { sy: -5 })], 6)
  );
};
/** The hollow in a stone. White, because the game tints it. */
const hollow = (): string => fill(ellipse(0, 0, 74, 23), '#C8C8D4') + fill(ellipse(0, 2, 70, 20), '#fff');

/**
 * Marks a stone while the draw runs, and the winning one at the end: a ring in front and a pointer above. White,
 * because the game tints it.
 */
const halo = (): string => {
  // Only the front half of the ring, open at the back, so that it passes before the stone and not
  // across its top. Drawn twice, 20 wide in ink and 10 in white, it keeps a dark border of 5 on
  // both sides.
  const front = 'M-122 4C-128 52 -70 84 0 84S128 52 122 4';
  const pointer = part(polygon('-32,-262 32,-262 0,-216', 6), 'white', { sy: -5 });
  return line(front, ink, 20) + line(front, '#fff', 10) + figure([pointer], 5);
};

/**
 * Stone, hollow and halo are drawn around the same origin, so their cut-outs line up when placed
 * by it. The row of pines is 736 wide, which is 8 × 92: the ninth tree stands on the right edge
 * and equals the first in height and scale, so the tile repeats without a seam.
 */
const glade: Picture[] = [
  picture('glade-sky', 16, 600, () => {
    // The uppermost colour is the same as that of the plain night picture, which can therefore
    // continue the sky above without a step.
    const stops = '<stop offset="0" stop-color="#2A4C86"/><stop offset=".7" stop-color="#3F86A4"/><stop offset="1" stop-color="#5FB0A0"/>';
    return `<linearGradient id="sky" x2="0" y2="1">${stops}</linearGradient>${fill(box(0, 0, 16, 600), 'url(#sky)')}`;
  }),
  { ...picture('pines', 736, 210, pines, { tile: true }), scale: 1 },
  picture('night', 16, 16, () => fill(box(0, 0, 16, 16), '#2A4C86')),
  picture('meadow', 16, 16, () => fill(box(0, 0, 16, 16), meadow)),
  { ...picture('hill', 750, 64, () => fill('M0 40Q375 -30 750 40V64H0Z', meadow)), scale: 1 },
  { ...picture('tufts', 750, 620, tufts), scale: 1 },
  piece('glade-tree', [-110, -240, 220, 260], () => tree(0, 0, 1.28, { seed: 3 })),
  piece('glade-bush', [-90, -80, 180, 100], () => bush(0, 0, 0.95, { seed: 4 })),
  piece('spring', [-240, -90, 480, 194], spring),
  piece('stone', [-116, -44, 232, 118], stone),
  piece('hollow', [-76, -26, 152, 52], hollow),
  piece('halo', [-140, -272, 280, 372], halo),
  icon('luck-off', 64, () => badge(0, 0, 27, 'navy', 10), 64),
  icon('luck-epic', 64, () => badge(0, 0, 27, 'purple', 10), 64),
  icon('luck-legend', 64, () => badge(0, 0, 27, 'orange', 10), 64),
];

/**
 * The flags repeat in the given order. Four colours in the first hall make the ninth flag yellow
 * again like the first, while three in the second go round exactly three times.
 */
export const draws: Picture[] = [
  ...elements,
  ...machines,
  ...lights,
  ...hall('pet', ['#58B9C8', '#3C8FA6'], 'red', 'teal', ['yellow', 'red', 'cream', 'green']),
  ...hall('hero', ['#4A5FC2', '#33468F'], 'purple', 'lilac', ['orange', 'cream', 'purple']),
  ...glade,
];
