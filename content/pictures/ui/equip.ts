// The equipment screen: background of the hero, the forge, buttons to other functions, marks of gems.
import type { Picture } from '../../../tools/pictures/picture';
import {
  at,
  box,
  type Colour,
  clip,
  ellipse,
  figure,
  fill,
  form,
  gloss,
  glow,
  ink,
  limb,
  line,
  part,
  polygon,
  random,
  shadow,
  smooth,
} from '../drawing/core';
import { book, gemstone } from '../drawing/goods';
import { wingedBlade } from '../drawing/heroes';
import { icons } from '../drawing/icons';
import { qualities } from '../drawing/parts';
import { leafFox } from '../drawing/pets';
import { icon, picture } from '../drawing/picture';
import { way } from '../drawing/way';

/** The badge of the equipment set, in the colour of a quality. A text shows its number. */
const shield = (colour: Colour): string =>
  figure([part(smooth('-38,-36,1 0,-46 38,-36,1 40,4 26,32 0,46,1 -26,32 -40,4'), colour, { sx: -4, sy: -6, light: 6 })], 6);

/**
 * The ellipses are painted from the base upwards. Their centres rise from 84 to 64, so the lower
 * edges left uncovered read as the thickness of the stand. The lowest reaches 84 + 54 = 138, just
 * inside the height of 140.
 */
const podium = () =>
  fill(ellipse(240, 84, 236, 54), ink, 'opacity=".4"') +
  fill(ellipse(240, 76, 230, 50), '#203C8C') +
  fill(ellipse(240, 66, 230, 48), '#5C8DF0') +
  fill(ellipse(240, 64, 180, 35), '#A9C8FF') +
  shadow(240, 68, 92);

// ---------- The forge ----------

const wallOfStones = () => {
  // The stones share this generator and take one value apiece in index order, so a change to their
  // number or order also changes which stones get the lighter colour.
  const next = random(12);
  const stones = Array.from({ length: 12 * 8 }, (_, i) => {
    // Columns run from -1 to 6 because odd rows are shifted by half a stone, 64. Their column -1
    // covers x -60 to 60 and so fills the left edge, where the row would otherwise start with a
    // gap.
    const [row, column] = [Math.floor(i / 8), (i % 8) - 1];
    // A stone of 120 × 48 sits in a cell of 128 × 56. The 8 left between neighbours shows the fill
    // painted beneath, which serves as mortar.
    return fill(box(column * 128 + (row % 2 ? 64 : 0) + 4, row * 56 + 4, 120, 48, 12), next() > 0.55 ? '#455591' : '#405089');
  });
  // Height, colour and stroke width of one ceiling beam, from its shadow to its highlight. The
  // strokes overlap, so the order matters: the narrow light one must come last.
  const beams = [
    [84, '#2B3568', 46],
    [76, '#6B4A4A', 34],
    [68, '#8A6355', 12],
  ] as const;
  return (
    fill(box(0, 0, 750, 760), '#3C4A80') + stones.join('') + beams.map(([y, colour, width]) => line(`M0 ${y}H750`, colour, width)).join('')
  );
};

const furnace = () => {
  const hood = polygon('250,84 500,84 610,250 640,330 110,330 140,250', 18);
  const wall = box(84, 322, 582, 330, 30);
  // T mirrors the control point 176,356 about 375,356, which gives 574,356, so both halves of the
  // arch match. This outline is used twice, for the dark rim and for clipping the fire.
  const mouth = 'M176 652V480Q176 356 375 356T574 480V652Z';
  const flames = (outline: string, colour: string) => fill(smooth(outline), colour, 'opacity=".85"');
  // Left edge, top and width. The bricks keep clear of the mouth's rim: those on the left end at
  // 168 at most, where 176 less half the stroke of 16 lies, and those on the right begin at 594 or
  // later.
  const bricks = [
    [104, 360, 60],
    [104, 420, 48],
    [110, 486, 58],
    [596, 360, 52],
    [606, 424, 46],
    [594, 488, 58],
    [104, 550, 54],
    [598, 552, 54],
  ] as const;
  // The wide dark strokes go under the shapes as outlines, and the wall follows the hood because
  // it overlaps its lower edge. Within the clip the glows shrink from 300 to 190 while growing
  // paler, and the flames may overshoot the mouth since the clip cuts them off.
  return (
    fill(hood, '#1F2852', 'stroke="#1F2852" stroke-width="14" stroke-linejoin="round"') +
    form(hood, ['#5E6AA8', '#46528C', '#8592CC'], { sx: -10, sy: -12, light: 6, line: 0 }) +
    line('M128 300H622', '#39447A', 10) +
    fill(wall, '#1F2852', 'stroke="#1F2852" stroke-width="14"') +
    form(wall, ['#6D79B5', '#505C96', '#93A0D6'], { sx: -10, sy: -10, light: 6, line: 0 }) +
    bricks.map(([x, y, width]) => fill(box(x, y, width, 46, 12), '#7E8AC4')).join('') +
    fill(mouth, '#1F2852', 'stroke="#1F2852" stroke-width="16"') +
    clip(
      mouth,
      fill(box(160, 340, 430, 320), '#8E2B2E') +
        glow(375, 560, 300, '#FF8A2E', 1) +
        glow(375, 540, 240, '#FFE27A', 1) +
        glow(375, 470, 190, '#FFFBE0', 0.95) +
        flames(
          '170,660,1 176,560 210,600 236,520 262,590 300,540 330,610 375,560 420,612 452,536 486,596 514,520 544,602 574,556 580,660,1',
          '#FF9A2A',
        ) +
        flames('190,664,1 214,610 250,640 286,590 330,650 375,606 420,652 462,592 500,642 536,612 560,664,1', '#FFD75E'),
    )
  );
};

/**
 * The gaps between the joints grow by 20 at a time, from 80 to 180, which makes the floor seem to
 * come towards the viewer. It starts at 640 and hides the lower ends of the wall and the furnace.
 */
const floor = () =>
  fill('M0 640H750V1624H0Z', '#5A3B45') +
  fill('M0 640H750V652H0Z', '#8A6058') +
  [700, 780, 880, 1000, 1140, 1300, 1480].map((y) => fill(`M0 ${y}H750V${y + 6}H0Z`, '#4A2F3B')).join('') +
  glow(375, 640, 330, '#FFB24A', 0.5);

/**
 * Drawn around its own origin with the top face at y -40. Placed at 612 with scale 1.12, the face
 * lands at 612 - 44.8, about 567, so moving or scaling the anvil also moves the spot where work
 * can lie.
 */
const anvil = () =>
  shadow(0, 96, 150, 26) +
  figure(
    [
      part(box(-74, 46, 148, 52, 14), 'bark', { sx: -6, sy: -8 }),
      part(polygon('-62,52 -34,14 34,14 62,52', 6), 'navy', { sx: -6 }),
      part(smooth('-178,-34,1 -112,-40,1 134,-40,1 134,-8,1 96,-4 66,22,1 -58,22,1 -82,0 -128,-8'), 'stone', { sx: -6, sy: -12, light: 7 }),
    ],
    6,
  ) +
  gloss(-86, -24, 26, 7, 0);

const hammer = () => figure([limb('M0 -6V92', 'brown', 16), part(polygon('-44,-30 44,-30 44,14 -44,14', 8), 'grey', { sx: -5 })], 6);

/**
 * The origin is at the middle of the foot, so the barrel can be placed by the point where it
 * stands. The hoops follow the body and cross over its stave lines.
 */
const barrel = () =>
  shadow(0, 0, 58) +
  figure(
    [
      part(smooth('-46,-96 46,-96 56,-48 46,0 -46,0 -56,-48'), 'brown', {
        sx: -8,
        light: 6,
        inside: line('M-20 -100V4M16 -100V4', '#7B4329', 5),
      }),
      part(box(-54, -78, 108, 13, 6), 'grey', { sy: -4 }),
      part(box(-54, -26, 108, 13, 6), 'grey', { sy: -4 }),
      part(ellipse(0, -96, 47, 13), 'ice', { sy: -3 }),
    ],
    5,
  );

/** The forge. The top of the anvil is at 375, 566. */
const forge = () =>
  wallOfStones() +
  furnace() +
  floor() +
  at(70, 700, 1, barrel()) +
  line('M676 330V372', '#1F2852', 7) +
  at(676, 420, 0.95, hammer(), 10) +
  line('M70 92V190', '#1F2852', 6) +
  glow(70, 250, 120, '#FFD75E', 0.7) +
  at(70, 238, 1.05, icons.lamp()) +
  at(375, 612, 1.12, anvil());

const sparkle = () => fill(polygon('0,-40 9,-9 40,0 9,9 0,40 -9,9 -40,0 -9,-9', 1), '#FFE27A');

// ---------- Marks ----------

/** A small gem in its socket. */
const cut = (radius: number) => polygon(`0,${-radius} ${radius * 0.92},0 0,${radius} ${-radius * 0.92},0`, 2);
/**
 * Index 0 gives mark-1. The dark cut of radius 13 shows as a rim of 3 around the coloured one of
 * 10, and the light triangle covers just its upper half.
 */
const gemMarks = qualities.map(({ frame: [base, , light] }, i) =>
  icon(`mark-${i + 1}`, 26, () => fill(cut(13), '#11163A') + fill(cut(10), base) + fill('M0 -10L9 0H-9Z', light), 26),
);

/** Head of a dialog about a piece of equipment, by quality: 660 wide. */
const bands = qualities.map(({ frame: [, shade] }, i) =>
  picture(`band-${i + 1}`, 660, 78, () =>
    clip(
      'M0 78V19Q0 0 19 0H641Q660 0 660 19V78Z',
      fill(box(0, 0, 660, 78), ink) + fill(box(0, 0, 660, 73), shade) + fill(box(0, 0, 660, 6), ink, 'opacity=".22"'),
    ),
  ),
);

/** Frame around the changes of a promotion, by quality. Its cream part begins at 62. */
const sides = qualities.map(({ frame }, i) =>
  picture(
    `side-${i + 1}`,
    100,
    140,
    () =>
      fill(box(0, 5, 100, 135, 28), ink, 'opacity=".28"') +
      fill(box(0, 0, 100, 132, 28), ink) +
      form(box(4, 4, 92, 124, 24), frame, { sx: 0, sy: -6, light: 4, line: 0 }) +
      fill(box(12, 66, 76, 54, 17), '#FFF9EA', `stroke="${ink}" stroke-width="3.5"`),
    { slice: [36, 90, 36, 36] },
  ),
);

const funnel = () => figure([part(polygon('-40,-34 40,-34 10,6 10,38 -10,28 -10,6', 5), 'white', { sy: -5 })], 6);

/**
 * Suits, marks, bands and sides are numbered by position in the qualities, so reordering that list
 * changes the picture behind a name. For the forge, scale stands after the spread in order to win
 * over a scale from picture().
 */
export const equip: Picture[] = [
  way('way-hero', '英雄', icons.friends),
  way('way-talent', '天赋', () => book('purple', 'tree-branch')),
  way('way-weapon', '武器', () => at(0, 44, 0.66, wingedBlade())),
  way('way-smith', '锻造', icons.anvil),
  way('way-pet', '宠物', () => at(-8, 42, 0.8, leafFox())),
  way('way-suit', '套装', () => ''),
  way('way-gem', '宝石', () => gemstone(5)),
  ...qualities.map(({ frame }, i) => icon(`suit-${i + 1}`, 64, () => shield(frame))),
  picture('podium', 480, 140, podium),
  { ...picture('forge', 750, 1624, forge), scale: 1 },
  icon('sparkle', 52, sparkle, 84),
  ...gemMarks,
  icon('mark-empty', 26, () => fill(cut(9.5), '#141A42', 'stroke="#7784BA" stroke-width="2.5" stroke-linejoin="round"'), 26),
  icon('mark-locked', 26, () => fill(ellipse(0, 0, 5), '#5B679C'), 26),
  ...bands,
  ...sides,
  icon('filter', 36, funnel, 100),
];
