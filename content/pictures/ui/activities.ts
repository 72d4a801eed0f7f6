// Pictures of the activities: cards and greeter of the daily sign-in, the lucky wheel, tickets and gifts.
import type { Picture } from '../../../tools/pictures/picture';
import { companions } from '../drawing/companions';
import { at, box, type Colour, clip, ellipse, figure, fill, form, glow, ink, part, polygon, rays, type Tone, tone } from '../drawing/core';
import { ticket } from '../drawing/goods';
import { acornHero, bellHero } from '../drawing/heroes';
import { icons } from '../drawing/icons';
import { star } from '../drawing/parts';
import { picture } from '../drawing/picture';

// ---------- Days ----------

/** The card of a day with a coloured head. It glows if the reward can be claimed. */
const day = (name: string, head: Colour, colours: Tone, outline: string, glows = false) =>
  picture(
    name,
    90,
    130,
    () =>
      (glows ? fill(box(0, 0, 90, 130, 31), '#FFB52E', 'opacity=".55"') : '') +
      fill(box(5, 5, 80, 120, 26), outline) +
      form(box(9, 9, 72, 112, 22), colours, { sx: 0, sy: -6, light: 3, line: 0 }) +
      fill('M9 61V31q0 -22 22 -22H59q22 0 22 22V61Z', tone(head)[0]) +
      fill('M11 31q0 -20 20 -20H59q20 0 20 20q-2 -14 -20 -14H31q-18 0 -20 14Z', tone(head)[2], 'opacity=".7"') +
      fill(box(9, 59, 72, 4), outline),
    { slice: [36, 68, 36, 36] },
  );

/** The companion that is the reward of the last day. */
const lastDay = (): string =>
  clip(
    box(0, 0, 264, 158, 18),
    fill(box(0, 0, 264, 158), '#A8323F') +
      fill(rays(132, 88, 200, 12, 0.26), '#C2434A') +
      glow(132, 78, 130, '#FFC46B', 0.9) +
      fill(ellipse(132, 150, 76, 12), ink, 'opacity=".3"') +
      at(124, 150, 1.1, companions[50003]?.() ?? ''),
  );

const greeters = (): string => at(112, 256, 1.02, acornHero({ wave: true })) + at(284, 256, 0.98, bellHero());

// ---------- The lucky wheel ----------

/** Radius of the sectors, and of the whole wheel. */
const SECTORS = 292;
/**
 * The rim is drawn in a picture of 700, so 350 is available on each side. The shadow lies 12 lower
 * and reaches 336 + 12 = 348; a radius above 338 would cut it off at the bottom.
 */
const WHEEL = 336;
/**
 * Must stay even, because bulbs() draws half of them per call. With 24, one call sets 12 bulbs 30
 * degrees apart, and the other call fills the gaps.
 */
const BULBS = 24;
/** Colours from the top counter-clockwise. The rarest prizes have the warmest ones. */
const sectors = ['#FFF3DA', '#FFD27A', '#FFF3DA', '#FFD27A', '#FFF3DA', '#FFD27A', '#FFB36B', '#FF9A7A'];

/**
 * A point as "x y", ready to be put into a path. The turn is a fraction of a full circle: 0 is the
 * top, and positive values run clockwise because y grows downwards. A radius of 292 and a turn of
 * 0.25 give x 292 and y 0, the rightmost point.
 */
const onCircle = (radius: number, turn: number): string =>
  `${(Math.sin(turn * 2 * Math.PI) * radius).toFixed(1)} ${(-Math.cos(turn * 2 * Math.PI) * radius).toFixed(1)}`;

/**
 * Draws the sectors around 0,0 as wedges of equal size, so the number of colours alone decides
 * their width: eight colours give 45 degrees each.
 */
const disc = (): string =>
  sectors
    .map((colour, i) => {
      // Half a sector is taken off so that the first one is centred on the top, and the minus sign
      // makes the order counter-clockwise. Sector 0 runs from -0.0625 to 0.0625, sector 1 from
      // -0.1875 to -0.0625, left of it.
      const [from, to] = [-(i + 0.5) / sectors.length, -(i - 0.5) / sectors.length];
      // The arc flags 0 and 1 mean the short way round, clockwise. This fits because "from" is the
      // smaller turn and a sector covers less than half a circle.
      return fill(`M0 0L${onCircle(SECTORS, from)}A${SECTORS} ${SECTORS} 0 0 1 ${onCircle(SECTORS, to)}Z`, colour);
    })
    .join('');

/**
 * Draws every second bulb: "first" 0 takes the even places, 1 the odd ones. The rim calls it for
 * both sets in red, while the picture of the bulbs repeats the even set in a pale colour at the
 * same places.
 */
const bulbs = (first: number, colour: string): string =>
  Array.from({ length: BULBS / 2 }, (_, i) => {
    // onCircle returns text, so it is split and turned back into numbers here. The defaults
    // satisfy the compiler. The radius 292 + 19 = 311 lies about in the middle of the golden ring,
    // which is visible from 296 to 328.
    const [x = 0, y = 0] = onCircle(SECTORS + 19, (2 * i + first) / BULBS)
      .split(' ')
      .map(Number);
    return fill(ellipse(x, y, 9), colour, `stroke="${ink}" stroke-width="4"`);
  }).join('');

/**
 * Painted from large to small: shadow, ink, gold, then an ink disc four units wider than the
 * sectors. That disc hides the gold in the middle and leaves a dark edge around the sectors' own
 * picture.
 */
const rim = (): string =>
  fill(ellipse(0, 12, WHEEL), ink, 'opacity=".3"') +
  fill(ellipse(0, 0, WHEEL), ink) +
  form(ellipse(0, 0, WHEEL - 8), 'gold', { sx: 0, sy: -12, light: 7, line: 0 }) +
  fill(ellipse(0, 0, SECTORS + 4), ink) +
  bulbs(0, '#F04A3E') +
  bulbs(1, '#F04A3E');

const hub = (): string =>
  fill(ellipse(0, 7, 68), ink, 'opacity=".3"') +
  fill(ellipse(0, 0, 68), ink) +
  form(ellipse(0, 0, 61), 'red', { sx: 0, sy: -8, light: 6, line: 0 }) +
  at(0, 0, 1, star(0, 0, 34));

/** The wheel's pointer, which hangs from a golden nail. */
const pointer = (): string =>
  figure([part(polygon('-36,-8 36,-8 0,78', 10), 'blue', { sy: -7, light: 5 }), part(ellipse(0, 0, 17), 'gold', { sy: -4 })], 6);

/**
 * Unlike the parts of the wheel, this one is drawn in the picture's own coordinates and not around
 * 0,0, so it needs no shift in the list below.
 */
const stand = (): string => figure([part(polygon('65,10 235,10 295,116 5,116', 12), 'brown', { sy: -10, light: 5 })], 7);

/**
 * For drawings around 0,0: moves their origin to the middle of a square picture. Rim and bulbs use
 * the same size, so they coincide when laid over each other.
 */
const centred = (name: string, size: number, draw: () => string) => picture(name, size, size, () => at(size / 2, size / 2, 1, draw()));

// ---------- Tickets and gifts ----------

/** A fan of tickets. */
const tickets = (): string =>
  [-48, -24, 0, 24, 48].map((degrees) => at(190, 250, 1.45, at(0, -84, 1, ticket('purple', 'crystal-ball'), 80), degrees)).join('') +
  at(190, 196, 1.2, icons.openChest('gold'));

/** Arrow to the next gift. */
const next = (): string => figure([part(polygon('-16,-9 0,-9 0,-18 17,0 0,18 0,9 -16,9', 4), 'orange', { sy: -4, light: 3 })], 4);

/**
 * The scale stands after the spread so that it replaces one the picture may already have. The
 * disc's picture is exactly 2 × 292 = 584 wide, so the sectors touch its edges, and an outline
 * around them would be cut.
 */
export const activities: Picture[] = [
  day('day', 'frame', ['#FFF9EA', '#EBD3A4', '#FFFFFF'], ink),
  day('day-take', 'orange', ['#FFE9A6', '#EDBF58', '#FFFBE0'], ink, true),
  day('day-done', ['#B9AD92', '#A99C80', '#CFC3A6'], ['#E4DBC6', '#CFC3A6', '#EFE8D8'], '#A99C80'),
  picture('last-day', 264, 158, lastDay),
  picture('greeters', 400, 262, greeters),
  { ...centred('wheel-rim', 700, rim), scale: 1 },
  { ...centred('wheel-bulbs', 700, () => bulbs(0, '#FFF6C8')), scale: 1 },
  { ...centred('wheel-disc', 2 * SECTORS, disc), scale: 1 },
  centred('wheel-hub', 152, hub),
  picture('wheel-pointer', 92, 120, () => at(46, 28, 1, pointer())),
  picture('wheel-stand', 300, 130, stand),
  picture('tickets', 380, 270, tickets),
  picture('next', 44, 46, () => at(22, 22, 1, next())),
];
