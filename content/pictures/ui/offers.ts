// Offers in battles: the angel's wheel and the devil's contract; and pictures of the battle information.
import { at, box, clip, ellipse, figure, fill, foeEye, form, gloss, ink, line, part, polygon, rays, shadow, smooth } from '../drawing/core';
import { icons } from '../drawing/icons';
import { panel, plate } from '../drawing/parts';
import { icon, picture } from '../drawing/picture';

// ---------- The wheel ----------

const BULBS = 24;
/**
 * Distance of the bulbs' centres from the wheel's centre at 362, 362. With a radius of 10 they
 * cover 326 to 346, inside the gold ring that shows between 322 and 353.
 */
const RIM = 336;

/** Every second bulb on the wheel's rim. */
const bulbs = (first: 0 | 1, colour: string): string =>
  Array.from({ length: BULBS / 2 }, (_, i) => {
    // The step is 15 degrees and i * 2 skips every other place: first 0 gives 0, 30, 60 and so on,
    // first 1 gives 15, 45, 75. BULBS has to stay even, because half of it is the length of the
    // array.
    const angle = ((i * 2 + first) * 2 * Math.PI) / BULBS;
    // Sine for x and minus cosine for y put angle 0 at the top and run clockwise. A quarter turn
    // lands at 698, 362.
    return fill(ellipse(362 + Math.sin(angle) * RIM, 362 - Math.cos(angle) * RIM, 10), colour, `stroke="${ink}" stroke-width="4"`);
  }).join('');

/**
 * Discs of falling size are stacked, so a ring of each remains: ink 358, gold 353, ink 322, blue
 * field 317. The clip cuts the rays, which are given 330, at the edge of the field. Both sets of
 * bulbs are painted here; the separate picture 'wheel-bulbs' repeats the even set in a lighter
 * colour around the same centre, so it fits when laid at the same top left corner.
 */
const wheel = (): string =>
  fill(ellipse(362, 370, 360, 356), ink, 'opacity=".28"') +
  fill(ellipse(362, 362, 358), ink) +
  form(ellipse(362, 362, 353), 'gold', { sx: 0, sy: -10, light: 6, line: 0 }) +
  fill(ellipse(362, 362, 322), ink) +
  clip(ellipse(362, 362, 317), fill(ellipse(362, 362, 317), '#4A68CC') + fill(rays(362, 362, 330, 8, Math.PI / 8, 0.2), '#3C57B6')) +
  bulbs(0, '#FF9320') +
  bulbs(1, '#FF9320') +
  fill(ellipse(362, 366, 92), ink, 'opacity=".28"') +
  fill(ellipse(362, 362, 91), ink) +
  form(ellipse(362, 362, 86), 'cream', { sx: 0, sy: -8, light: 5, line: 0 });

/**
 * Both variants have the same size, so the lit cell can replace the plain one without a jump. The
 * panel of 128 has 8 around it and 16 below.
 */
const wheelCell = (name: string, colour: 'frame' | 'gold') =>
  picture(name, 144, 152, () =>
    panel(8, 8, 128, 128, { radius: 32, rim: 13, rivets: false, colour, inner: colour === 'gold' ? 'cream' : 'navy' }),
  );

/**
 * One wing; s is -1 for the left and 1 for the right. It multiplies the x of the outline, of the
 * lines inside and of the shading, so the two halves mirror each other. A third value of 1 marks a
 * corner and must not be multiplied, and the map leaves it out where a point has none.
 */
const feathers = (s: number): string =>
  figure(
    [
      part(
        smooth(
          [
            [s * 34, 140, 1],
            [s * 70, 70],
            [s * 140, 24],
            [s * 246, 12, 1],
            [s * 226, 40],
            [s * 202, 52, 1],
            [s * 232, 58, 1],
            [s * 208, 84],
            [s * 180, 90, 1],
            [s * 206, 100, 1],
            [s * 180, 124],
            [s * 150, 140, 1],
          ].map(([x = 0, y = 0, corner]) => (corner ? [x, y, corner] : [x, y])) as [number, number, number?][],
        ),
        'white',
        {
          sx: s * 8,
          sy: -10,
          inside:
            line(`M${s * 200} 50Q${s * 130} 48 ${s * 92} 94`, '#C3D0EA', 6) +
            line(`M${s * 180} 88Q${s * 136} 86 ${s * 108} 118`, '#C3D0EA', 6),
        },
      ),
    ],
    6,
  );

// ---------- The devil ----------

const batWing = (s: number) =>
  part(
    smooth([
      [s * 100, 196, 1],
      [s * 160, 150],
      [s * 224, 128],
      [s * 286, 142, 1],
      [s * 264, 160],
      [s * 262, 184, 1],
      [s * 280, 198],
      [s * 288, 226, 1],
      [s * 250, 214],
      [s * 216, 232, 1],
      [s * 180, 226],
      [s * 110, 270, 1],
    ]),
    ['#33417F', '#222B5E', '#4A5AA6'],
    {
      sx: s * 6,
      sy: -10,
      inside: line(`M${s * 262} 150Q${s * 180} 160 ${s * 116} 218M${s * 258} 190Q${s * 190} 190 ${s * 120} 236`, ink, 4),
    },
  );

/**
 * Mirrored by s like the wings. The root at 56, 124 to 112, 158 is covered by the body, because
 * devil() paints the horns before it.
 */
const horn = (s: number) =>
  part(
    smooth([
      [s * 56, 124, 1],
      [s * 92, 70],
      [s * 86, 6, 1],
      [s * 124, 56],
      [s * 112, 158, 1],
    ]),
    'cream',
    { sx: s * 6, sy: -8 },
  );

/**
 * Base, shade and light for body and hand, so that the two match. `as const` keeps it a tuple of
 * three instead of a plain array of strings.
 */
const RED = ['#E2413F', '#A5233C', '#FF8E7A'] as const;
/**
 * Same value as the shade in RED; change both together. It colours the lids of the open and the
 * closed eyes and the lines between the fingers.
 */
const LID = '#A5233C';

/**
 * Drawn around x 0 and later moved to 300, 4. The list runs from back to front, so the body hides
 * the inner ends of wings and horns. The eyes at 48 left and right and 192 down are matched by
 * blink(): at equal scale its picture covers them when laid at 217, 162, as 300 - 48 - (83 - 48)
 * is 217 and 4 + 192 - 34 is 162.
 */
const devil = (): string =>
  figure(
    [
      batWing(-1),
      batWing(1),
      horn(-1),
      horn(1),
      part(smooth('0,76 84,100 122,176 126,250 112,340,1 -112,340,1 -126,250 -122,176 -84,100'), RED, { sx: -14, sy: -10, light: 7 }),
      part(polygon('-30,88,6 0,58,6 30,88,6 22,118,2 8,100,2 -2,124,2 -12,100,2 -22,114,2', 4), ['#A5233C', '#7A1730', '#D9566A'], {
        sy: -6,
      }),
      foeEye(-48, 192, 29, 16, LID, { line: 5 }),
      foeEye(48, 192, 29, -16, LID, { line: 5 }),
      `<path d="M-72 244Q0 268 72 244Q62 306 0 306Q-62 306 -72 244Z" fill="#4C1030" stroke="${ink}" stroke-width="6" stroke-linejoin="round"/><path d="M-52 252l14 24l14 -18M52 252l-14 24l-14 -18" fill="#fff" stroke="${ink}" stroke-width="4" stroke-linejoin="round"/>`,
      gloss(-76, 130, 22, 10, -50),
    ],
    7,
  );

/** The devil's closed eyes, shown over the open ones. */
const blink = (): string =>
  [-48, 48]
    .map((x) => form(ellipse(x, 34, 29), [LID, '#7A1730', LID], { line: 5 }) + line(`M${x - 24} 40Q${x} 54 ${x + 24} 40`, ink, 5))
    .join('');

/**
 * Two short lines at -9 and 9 divide the rounded box into three fingers.
 */
const hand = (): string => figure([part(box(-30, -18, 60, 42, 21), RED, { sy: -6 }), line('M-9 4v12M9 4v12', LID, 4)], 5);

/**
 * The crack is one path drawn twice, 17 wide in ink and 8 wide in cream, so 4.5 of ink is left on
 * both sides.
 */
const brokenHeart = (): string =>
  figure(
    [
      part(smooth('0,-44 30,-66 66,-58 78,-22 58,22 0,72,1 -58,22 -78,-22 -66,-58 -30,-66'), 'red', { sx: -10, sy: -9, light: 6 }),
      line('M2 -48L-14 -16L16 8L-2 40', ink, 17),
      line('M2 -48L-14 -16L16 8L-2 40', '#FFF3DA', 8),
      gloss(-50, -30, 16, 9, -50),
    ],
    6,
  );

/** A sheet for a price. */
const price = (): string => plate(5, 5, 54, 54, 20, 4, 0).replaceAll(ink, '#C23325') + fill(box(5, 5, 54, 54, 20), '#FFDACF');

/**
 * The arrow is a figure of its own at half size. Its 8 therefore comes out as 4, the same as the
 * coin's.
 */
const trade = (): string =>
  fill(ellipse(0, 4, 38), ink, 'opacity=".28"') +
  figure([part(ellipse(0, 0, 34), 'gold', { sy: -6 })], 4) +
  at(0, 0, 0.5, figure([part(polygon('40,0 -2,40 -2,17 -40,17 -40,-17 -2,-17 -2,-40', 7), 'white', { sy: -4 })], 8));

// ---------- Monsters in the book ----------

const ground = (): string => fill(box(0, 0, 152, 160), '#92B583') + shadow(76, 138, 62, 18, 0.16);

/**
 * A scale written after the spread replaces the one that picture() may have set. The slices leave
 * a small middle of 8 by 8 between the borders: 64 - 28 - 28 for the price, and 92 - 42 - 42
 * across and 102 - 42 - 52 down for the contract.
 */
export const offers = [
  { ...picture('wheel', 724, 730, wheel), scale: 1 },
  { ...picture('wheel-bulbs', 724, 724, () => bulbs(0, '#FFF6D0')), scale: 1 },
  wheelCell('wheel-cell', 'frame'),
  wheelCell('wheel-cell-lit', 'gold'),
  picture('wheel-gift', 100, 100, () => at(50, 54, 0.9, icons.gift())),
  { ...picture('angel-wings', 520, 160, () => at(260, 6, 1, feathers(-1) + feathers(1))), scale: 1 },
  picture('devil', 600, 346, () => at(300, 4, 1, devil())),
  picture('devil-blink', 166, 70, () => at(83, 0, 1, blink())),
  picture('devil-hand', 76, 60, () => at(38, 28, 1, hand())),
  picture('contract', 92, 102, () => panel(6, 6, 80, 80, { colour: 'red' }), { slice: [42, 42, 42, 52] }),
  picture('price', 64, 64, price, { slice: [28, 28, 28, 28] }),
  icon('heart-broken', 176, brokenHeart, 176),
  icon('trade', 88, trade, 88),
  picture('pointer', 48, 34, () => figure([part(polygon('6,6 42,6 24,27', 4), 'yellow', { sy: -4 })], 4)),
  picture('monster-ground', 152, 160, ground),
];
