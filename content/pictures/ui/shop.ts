// The shop: stalls with awnings, the two chests, packs of diamonds, and the sheep that sells gold.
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
  glow,
  ink,
  part,
  polygon,
  rays,
  shadow,
  smooth,
  starPoints,
  tone,
} from '../drawing/core';
import { icons } from '../drawing/icons';
import { plate } from '../drawing/parts';
import { cloudSheep } from '../drawing/pets';
import { icon, picture } from '../drawing/picture';

// ---------- Stalls ----------

const FLAPS = 13;
/**
 * Width of the cloth alone. Its pictures are 20 wider, 10 at each side for the outline, and one
 * flap measures 722 / 13, about 55.5.
 */
const WIDTH = 722;

/** A striped awning; its hem hangs over the counter. */
const awning = (colour: Colour) => () => {
  const wide = WIDTH / FLAPS;
  const half = wide / 2;
  // Runs along the top to the right, down, and back to the left in 13 arcs that bulge downwards.
  // Together they cover exactly WIDTH and end at x 10, where the path closes. dy lowers only the
  // hem and leaves the top in place, so hem(10) serves as a shadow that shows below the cloth.
  const hem = (dy: number) =>
    `M10 26Q10 10 26 10H${WIDTH - 6}Q${WIDTH + 10} 10 ${WIDTH + 10} 26V${68 + dy}${`a${half} ${half * 0.8} 0 0 1 ${-wide} 0`.repeat(FLAPS)}Z`;
  // Odd flaps get a cream stripe; even ones need none, as the cloth below already has the awning's
  // colour. Each flap gets a darker band from y 64 on, in the shade of its own colour. With 13
  // flaps, numbers 0 and 12 are even, so both ends are coloured.
  const stripes = Array.from({ length: FLAPS }, (_, i) => {
    const x = 10 + i * wide;
    return (i % 2 ? fill(box(x, 8, wide, 110), tone('cream')[0]) : '') + fill(box(x, 64, wide, 40), tone(i % 2 ? 'cream' : colour)[1]);
  });
  // The stripes are plain rectangles that reach past the arcs, so the clip gives them the shape of
  // the hem.
  return (
    fill(hem(10), ink, 'opacity=".28"') +
    fill(hem(0), ink, `stroke="${ink}" stroke-width="10" stroke-linejoin="round"`) +
    clip(hem(0), fill(hem(0), tone(colour)[0]) + stripes.join('') + fill(box(10, 10, WIDTH, 6), '#fff', 'opacity=".6"'))
  );
};

/** The stall's front below the awning. */
const counter = () =>
  plate(6, 6, 88, 128, 26, 6, 9) +
  form(box(6, 6, 88, 128, 26), 'cream', { sx: 0, sy: -9, light: 0, line: 0 }) +
  fill(box(6, 40, 88, 40), '#C9A56B', 'opacity=".5"');

// ---------- Boxes ----------

const sparkle = (x: number, y: number, radius: number) => fill(polygon(starPoints(x, y, radius, radius * 0.28, 4), 1), '#FFF6C8');

const boxCard = (colour: Colour, ground: string, beams: string) => () => {
  // Ends at y 252, or 256.5 with the outer half of its outline. That must stay above 262, the
  // height boxSlice keeps at the top, or the stage would be stretched too. Below it, 24 rows can
  // grow: 330 - 262 - 44.
  const stage = box(16, 16, 308, 236, 17);
  return (
    plate(6, 6, 328, 310, 24, 5, 7) +
    form(box(6, 6, 328, 310, 24), colour, { sx: 0, sy: -7, light: 5, line: 0 }) +
    fill(stage, ink, `stroke="${ink}" stroke-width="9"`) +
    clip(
      stage,
      fill(stage, ground) +
        fill(rays(170, 146, 260, 10, 0.314), beams, 'fill-opacity=".35"') +
        glow(170, 146, 130, '#FFF0A0', 0.55) +
        fill(ellipse(170, 224, 104, 18), ink, 'opacity=".3"'),
    ) +
    sparkle(54, 102, 13) +
    sparkle(290, 184, 10) +
    sparkle(66, 202, 8)
  );
};

// ---------- Packs of diamonds ----------

const diamond = (x: number, y: number, scale: number, turn = 0) => at(x, y, scale, icons.gem(), turn);

/**
 * Drawn to be handed to openChest(), which puts it into the chest. The largest gem comes last and
 * so lies in front.
 */
const hoard = () => diamond(-25, -16, 0.34, -14) + diamond(25, -16, 0.34, 14) + diamond(0, -20, 0.42);

/**
 * Each pack is drawn around (0, 0), and pack() moves and shrinks it. The number of pictures
 * follows this list, so a new pack also needs a colour at the same index in grounds.
 */
const packs = [
  () => diamond(0, 6, 0.86),
  () => diamond(-24, 10, 0.68, -12) + diamond(24, 12, 0.72, 10),
  () => diamond(0, -16, 0.66) + diamond(-32, 18, 0.68, -14) + diamond(32, 18, 0.7, 12),
  () =>
    diamond(-18, -30, 0.52, -20) +
    diamond(22, -32, 0.5, 16) +
    figure([
      part(smooth('-44,-8 44,-8 54,30 34,50 -34,50 -54,30'), 'brown', { sx: -6, light: 5 }),
      part(box(-48, -18, 96, 18, 8), 'gold', { sy: -4 }),
    ]),
  () => at(0, 12, 1.05, icons.openChest('purple', hoard())),
  () =>
    glow(0, 0, 96, '#FFF0A0', 0.9) +
    at(0, 12, 1.2, icons.openChest('red', hoard())) +
    diamond(-56, 44, 0.42, -16) +
    diamond(58, 46, 0.4, 14),
];
const grounds = ['#4D74C9', '#4D74C9', '#4D74C9', '#7A4FC4', '#7A4FC4', '#B3405A'];

const pack = (i: number) => () => {
  const stage = box(0, 0, 196, 138, 16);
  // The shadow reaches y 142, below the stage's 138, so it has to be inside the clip. A pack's own
  // y of 50 lands at 88 + 50 × 0.7 = 123, just above the shadow's centre.
  const scenery = fill(rays(98, 80, 170, 9, 0.35), '#fff', 'fill-opacity=".13"') + fill(ellipse(98, 130, 74, 12), ink, 'opacity=".28"');
  return fill(stage, grounds[i] ?? '') + clip(stage, scenery + at(98, 88, 0.7, packs[i]?.() ?? ''));
};

// ---------- Who minds the gold ----------

const keeper = () =>
  shadow(140, 176, 104, 20) +
  at(80, 146, 0.9, icons.chest('brown')) +
  at(170, 152, 1.15, cloudSheep()) +
  [
    [24, 166, 0.4],
    [50, 176, 0.36],
    [260, 172, 0.4],
  ]
    .map(([x = 0, y = 0, scale = 1]) => at(x, y, scale, icons.coin()))
    .join('');

/** Only the part below the chest's stage is stretched. */
const boxSlice: Pick<Picture, 'slice'> = { slice: [30, 262, 30, 44] };

/**
 * The counter keeps its top 84 rows, which include the brown band from y 40 to 80, so a taller
 * stall does not thicken the band. Its lower 50 hold the rounded edge and the shadow.
 */
export const shop = [
  ...(['red', 'green', 'purple', 'orange', 'gold'] as const).map((colour) => picture(`awning-${colour}`, WIDTH + 20, 112, awning(colour))),
  picture('counter', 100, 150, counter, { slice: [36, 84, 36, 50] }),
  picture('box-blue', 340, 330, boxCard('blue', '#234F9E', '#5FB4FF'), boxSlice),
  picture('box-orange', 340, 330, boxCard('orange', '#8E2F4A', '#FF9A5A'), boxSlice),
  icon('chest-1', 180, () => icons.chest('blue'), 112),
  icon('chest-2', 180, () => icons.chest('red'), 112),
  icon('chest-open-1', 340, () => at(0, 10, 1, icons.openChest('blue')), 128),
  icon('chest-open-2', 340, () => at(0, 10, 1, icons.openChest('red')), 128),
  ...packs.map((_, i) => picture(`pack-${i + 1}`, 196, 138, pack(i))),
  picture('keeper', 290, 200, keeper),
  icon('sparkle', 44, () => sparkle(0, 0, 22), 44),
];
