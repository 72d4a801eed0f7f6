// Items: equipment, gems, tickets, keys, books. Each is drawn in a box of 100 x 100 around 0,0.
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
  ink,
  limb,
  line,
  part,
  polygon,
  smooth,
  starPoints,
  type Tone,
  tone,
} from './core';
import { glyph } from './parts';

// ---------- Equipment: the same piece gets nobler with its quality, and stands out from the cell's colour ----------

interface Cloth {
  main: Colour;
  trim: Colour;
  gem: Colour;
}

const cloths: Cloth[] = [
  { main: 'brown', trim: 'cream', gem: 'brown' },
  { main: 'orange', trim: 'cream', gem: 'red' },
  { main: 'stone', trim: 'red', gem: 'ice' },
  { main: 'teal', trim: 'gold', gem: 'yellow' },
  { main: 'blue', trim: 'gold', gem: 'red' },
  { main: 'navy', trim: 'gold', gem: 'ice' },
  { main: 'white', trim: 'gold', gem: 'purple' },
];

const jewel = (x: number, y: number, r: number, colour: Colour) =>
  form(
    polygon(
      [
        [x, y - r],
        [x + r * 0.8, y],
        [x, y + r],
        [x - r * 0.8, y],
      ],
      2,
    ),
    colour,
    { line: 3, sx: -2, sy: -3, light: 2.5 },
  );

const wing = (s: number, x: number, y: number) =>
  part(
    smooth(`${s * x},${y},1 ${s * (x + 12)},${y - 22} ${s * (x + 18)},${y - 38},1 ${s * (x + 4)},${y - 32} ${s * (x - 8)},${y - 16}`),
    'cream',
    { sy: -4 },
  );

const slots: ((cloth: Cloth, quality: number) => string)[] = [
  // hat
  ({ main, trim, gem }, quality) =>
    figure([
      ...(quality > 4 ? [wing(-1, 34, 0), wing(1, 34, 0)] : []),
      part('M-36 18C-40 -26 -20 -42 0 -42C20 -42 40 -26 36 18Z', main, { sx: -5, sy: -6, light: 5 }),
      ...(quality > 2 ? [limb('M0 -40V4', trim, 10)] : []),
      part(box(-44, 10, 88, 22, 10), trim, { sy: -5 }),
      ...(quality > 1 ? [jewel(0, 20, 12, gem)] : []),
      gloss(-22, -18, 8, 5, -52),
    ]),
  // coat
  ({ main, trim, gem }, quality) =>
    figure([
      part(smooth('-20,-38,1 -46,-22 -44,10,1 -28,8 -28,-8,1'), main, { sx: -4 }),
      part(smooth('20,-38,1 46,-22 44,10,1 28,8 28,-8,1'), main, { sx: -4 }),
      part(smooth('-22,-40,1 0,-30 22,-40,1 32,-10 32,36,1 0,43 -32,36,1 -32,-10'), main, {
        sx: -5,
        light: 5,
        inside: fill('M-9 -40H9V50H-9Z', tone(trim)[0]),
      }),
      ...(quality > 3 ? [part(ellipse(-36, -26, 15, 12), trim, { sy: -4 }), part(ellipse(36, -26, 15, 12), trim, { sy: -4 })] : []),
      part(box(-34, 10, 68, 13, 5), trim, { sy: -4 }),
      ...(quality > 1 ? [jewel(0, 16, 12, gem)] : []),
    ]),
  // necklace
  ({ main, trim, gem }, quality) =>
    figure([
      limb('M-36 -36C-36 0 -16 14 0 16C16 14 36 0 36 -36', quality > 3 ? trim : main, quality > 2 ? 11 : 8),
      ...(quality > 4 ? [part(ellipse(-30, -4, 9), gem, { sy: -3 }), part(ellipse(30, -4, 9), gem, { sy: -3 })] : []),
      part(ellipse(0, 20, 23, 24), quality > 1 ? trim : main, { sx: -3, light: 4 }),
      form(ellipse(0, 20, 12, 13), quality > 1 ? gem : 'cream', { line: 3, sx: -2, sy: -4, light: 3 }),
    ]),
  // gloves
  ({ main, trim, gem }, quality) =>
    figure([
      limb('M22 -2L36 -18', main, 20),
      part(smooth('-28,-34 -6,-42 18,-34 26,-6 20,16 -24,16 -34,-8'), main, {
        sx: -5,
        light: 5,
        inside: line('M-14 -42V-22M4 -44V-24', tone(main)[1], 5),
      }),
      part(polygon('-30,10 28,10 34,42 -36,42', 8), trim, { sy: -5 }),
      ...(quality > 1 ? [jewel(-1, 26, 11, gem)] : []),
      ...(quality > 4
        ? [
            part(polygon('-34,-22,2 -22,-46,2 -12,-32,2', 2), 'gold', { sy: -3 }),
            part(polygon('-4,-34,2 8,-52,2 16,-34,2', 2), 'gold', { sy: -3 }),
          ]
        : []),
    ]),
  // ring
  ({ main, trim, gem }, quality) =>
    figure([
      limb('M0 -10a25 25 0 1 0 .1 0Z', quality > 2 ? 'gold' : main, 14),
      ...(quality > 4 ? [part(ellipse(-24, -18, 9), trim, { sy: -3 }), part(ellipse(24, -18, 9), trim, { sy: -3 })] : []),
      part(quality > 3 ? polygon('-16,-46 16,-46 27,-28 0,-4 -27,-28', 4) : ellipse(0, -24, 17), gem, { sx: -4, light: 5 }),
      gloss(-6, -34, 6, 4.5, -20),
    ]),
  // shoes
  ({ main, trim, gem }, quality) =>
    figure([
      ...(quality > 4 ? [wing(-1, 20, 0)] : []),
      part(smooth('-22,-40 12,-40 14,-4 42,12 44,36,1 -24,36,1 -26,0'), main, { sx: -4, light: 5 }),
      part(box(-30, -46, 50, 18, 8), trim, { sy: -5 }),
      part(box(-30, 28, 78, 15, 6), quality > 3 ? trim : 'bark', { sy: -4 }),
      ...(quality > 1 ? [jewel(-4, -6, 11, gem)] : []),
    ]),
];

/** A piece of equipment: slot 1 hat, 2 coat, 3 necklace, 4 gloves, 5 ring, 6 shoes; quality 1 to 7. */
export const gear = (slot: number, quality: number): string =>
  (slots[slot - 1] as (typeof slots)[number])(cloths[quality - 1] as Cloth, quality);

// ---------- Gems: one cut for each slot ----------

const cuts = [
  { colour: 'green', outline: '0,-42 38,-14 24,34 -24,34 -38,-14', table: '0,-18 16,-6 10,14 -10,14 -16,-6' },
  { colour: 'blue', outline: '-26,-38 26,-38 40,0 26,38 -26,38 -40,0', table: '-12,-18 12,-18 19,0 12,18 -12,18 -19,0' },
  { colour: 'lilac', outline: '-34,-34 34,-34 34,34 -34,34', table: '-15,-15 15,-15 15,15 -15,15' },
  { colour: 'red', outline: '0,-44 32,-6 0,44 -32,-6', table: '0,-20 14,-4 0,18 -14,-4' },
  {
    colour: 'orange',
    outline: '0,-42 30,-30 42,0 30,30 0,42 -30,30 -42,0 -30,-30',
    table: '0,-19 14,-14 19,0 14,14 0,19 -14,14 -19,0 -14,-14',
  },
  { colour: 'teal', outline: '-40,26 0,-42 40,26', table: '-15,10 0,-14 15,10' },
] as const;

export function gemstone(slot: number): string {
  const { colour, outline, table } = cuts[slot - 1] as (typeof cuts)[number];
  const [, shade, light] = tone(colour);
  const inner = table.split(' ');
  const facets = outline.split(' ').map((corner, i) => `M${corner.replace(',', ' ')}L${(inner[i] as string).replace(',', ' ')}`);
  return figure([
    part(polygon(outline, 7), colour, {
      sx: -7,
      sy: -9,
      light: 5,
      inside: line(facets.join(''), shade, 3.5, 'opacity=".6"') + fill(polygon(table, 2), light, 'opacity=".85"'),
    }),
    gloss(-10, -24, 8, 5, -30, 0.9),
  ]);
}

// ---------- Paper ----------

/** A ticket with a white sign. */
export const ticket = (colour: Colour, sign: string): string =>
  at(
    0,
    0,
    1,
    figure([
      part(
        'M-46 -24Q-46 -32 -38 -32H38Q46 -32 46 -24V-10a10 10 0 0 0 0 20V24Q46 32 38 32H-38Q-46 32 -46 24V10a10 10 0 0 0 0 -20Z',
        colour,
        {
          sx: -3,
          sy: -6,
          light: 5,
          inside: line('M-26 -30V32M26 -30V32', tone(colour)[1], 3, 'stroke-dasharray="1 8"'),
        },
      ),
      glyph(sign, 46),
    ]),
    -10,
  );

/** A summon card: a hero's silhouette on a coloured ground. */
export const card = (colour: Colour, sign: string): string =>
  at(
    0,
    0,
    1,
    figure([
      part(box(-32, -44, 64, 88, 10), 'cream', { sx: -3 }),
      form(box(-24, -36, 48, 72, 6), colour, { line: 3, sy: 7, sx: 0, light: 0 }),
      glyph(sign, 44),
    ]),
    8,
  );

export const book = (colour: Colour, sign: string): string =>
  figure([
    part(box(-36, -42, 74, 86, 9), colour, { sx: -3 }),
    part(polygon('-28,28 36,28 36,40 -28,40', 3), 'cream', { flat: true, sy: -4 }),
    part(box(-36, -42, 74, 72, 9), colour, { sx: -4, light: 5, inside: fill('M-40 -50h16v90h-16z', tone(colour)[1]) }),
    at(8, -6, 1, glyph(sign, 42)),
  ]);

// ---------- Metal, stone, glass ----------

export const coinOf = (colour: Colour, sign: string): string => {
  const [base, shade, light] = tone(colour);
  return figure([
    part(ellipse(0, 0, 44), colour, { sx: -4, sy: -6, light: 5 }),
    form(ellipse(0, -1, 31), [base, light, shade], { line: 0, sx: 0, sy: -4 }),
    glyph(sign, 42),
    gloss(-27, -25, 9, 5, -42),
  ]);
};

export const keyOf = (colour: Colour, gem: Colour): string =>
  figure([
    limb('M-6 6L34 -34M20 -20L32 -8M30 -30L42 -18', colour, 13),
    part(ellipse(-18, 18, 25), colour, { sx: -4, light: 5 }),
    form(ellipse(-18, 18, 11), gem, { line: 3.5, sx: -2, sy: -4 }),
  ]);

/** A rough stone with a sign cut into it. */
export const runeStone = (colour: Tone, sign: string): string =>
  figure([
    part(polygon('-26,-40 14,-44 42,-16 38,28 8,42 -32,36 -44,0', 10), colour, { sx: -7, sy: -9, light: 6 }),
    glyph(sign, 48),
    gloss(-26, -22, 8, 5, -48),
  ]);

/** A pouch full of dust or small stones. */
export const pouch = (colour: Colour, dust: Colour): string =>
  figure([
    part(smooth('-30,-6 30,-6 42,24 26,42 -26,42 -42,24'), colour, { sx: -5, light: 5 }),
    part(smooth('-34,-8,1 -18,-34 0,-42 18,-34 34,-8,1 0,0'), dust, { sy: -6 }),
    part(box(-36, -12, 72, 14, 7), colour, { sy: -4 }),
    fill(polygon(starPoints(-8, -22, 8, 3, 4), 1) + polygon(starPoints(14, -20, 6, 2, 4), 1), '#fff'),
  ]);

export const flask = (liquid: Tone): string =>
  figure([
    part(box(-11, -46, 22, 22, 4), 'white'),
    part(smooth('0,-28 22,-14 34,14 20,40 -20,40 -34,14 -22,-14'), 'white', {
      sx: -4,
      inside:
        fill('M-50 2Q-20 -8 0 2T50 2V60H-50Z', liquid[0]) +
        fill('M-50 24Q-20 18 0 24T50 24V60H-50Z', liquid[1]) +
        fill(ellipse(-8, 16, 5) + ellipse(10, 10, 4), liquid[2]),
    }),
    part(box(-15, -52, 30, 13, 5), 'brown', { sy: -3 }),
    gloss(-18, 0, 7, 5, -62),
  ]);

/** A pet's favourite: a round biscuit with a bite missing. */
export const biscuit = (): string =>
  figure([
    part(smooth('4,-42 30,-34,1 26,-20 36,-12 42,-8,1 40,18 20,38 -8,42 -34,26 -42,0 -32,-28'), 'orange', {
      sx: -5,
      sy: -6,
      light: 5,
      inside: fill(ellipse(-24, -16, 5) + ellipse(8, -28, 5) + ellipse(-26, 18, 5) + ellipse(24, 12, 5), tone('bark')[0]),
    }),
    at(0, 4, 1, glyph('paw', 40)),
  ]);

/** A small flame with the shape of a blade inside. */
export const weaponSoul = (): string =>
  figure([
    part(smooth('6,-48,1 14,-26 34,-6 34,20 14,42 -14,42 -34,20 -30,-6 -20,-16,1 -14,-4 -6,-22'), ['#9C7BF2', '#6A4AC0', '#DCCBFF'], {
      sx: -5,
      sy: -6,
      light: 5,
    }),
    at(0, 14, 1, glyph('broadsword', 42)),
  ]);

/** A medal for activity points, with a sign. */
export const medal = (colour: Colour, sign: string): string =>
  figure([
    part(polygon('-22,-6 -4,6 -12,46 -22,38 -34,42', 3), 'red', { sy: -4 }),
    part(polygon('22,-6 4,6 12,46 22,38 34,42', 3), 'red', { sy: -4 }),
    part(polygon(starPoints(0, -8, 38, 31, 9), 6), colour, { sx: -4, sy: -6, light: 5 }),
    at(0, -8, 1, glyph(sign, 40)),
  ]);

/** A hero or companion inside the frame of a shard. */
export function shard(colour: Colour, content: string): string {
  const outline = polygon('-34,-38 6,-44 40,-22 36,22 14,42 -26,38 -42,4', 8);
  return figure([
    part(outline, colour, { sx: -3, sy: -5, light: 5 }),
    clip(polygon('-28,-31 5,-36 33,-18 29,17 11,34 -21,31 -34,4', 5), fill(box(-50, -50, 100, 100), tone(colour)[1]) + content),
    line(polygon('-28,-31 5,-36 33,-18 29,17 11,34 -21,31 -34,4', 5), ink, 3),
  ]);
}
