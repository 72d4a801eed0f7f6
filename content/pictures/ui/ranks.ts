// Rankings: a hall with a podium.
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
  line,
  part,
  polygon,
  random,
  rays,
  shadow,
  short,
  starPoints,
  type Tone,
  text,
  tone,
} from '../drawing/core';
import { icons } from '../drawing/icons';
import { plate, star } from '../drawing/parts';
import { icon, picture } from '../drawing/picture';
import { gradient } from '../drawing/scenery';
import { way } from '../drawing/way';

/**
 * Index 0 belongs to place 1: steps and medals take their number from this order, so a swap here
 * recolours both. Each tone holds the base, the shade and the light, in that order.
 */
const metals: readonly Tone[] = [
  ['#FFC233', '#D98512', '#FFF0A0'],
  ['#C6D0E6', '#8C99BC', '#FFFFFF'],
  ['#E2955A', '#A95E2E', '#FFD0A0'],
];
const confetti = ['#FFC233', '#F0619F', '#56C836', '#359AF6', '#FFFFFF'];

/** Background of a ranking in its own colour, 1000 × 900. */
const hall = (top: string, bottom: string, light: string) => (): string => {
  // Each scrap takes four numbers in a fixed order: x, y, turn, colour. They are drawn before the
  // test for the middle, so a scrap that is left out still uses up its four and the later ones
  // keep their places.
  const next = random(11);
  const scraps = Array.from({ length: 44 }, () => {
    const [x, y, turn] = [next() * 1000, 60 + next() * 420, next() * 180];
    // This needs next() to stay below 1: 0.99 × 5 gives index 4, but 1 would give index 5 and
    // undefined, which the cast would hide from the type check.
    const colour = confetti[Math.floor(next() * confetti.length)] as string;
    // Keeps the middle free for the podium: a scrap at x 400 is 100 away from the centre and is
    // dropped, one at x 700 is 200 away and stays.
    return Math.abs(x - 500) < 150 ? '' : at(short(x), short(y), 1, fill(box(-6, -4, 13, 8, 2), colour, 'opacity=".85"'), short(turn));
  });
  return (
    gradient(0, 0, 1000, 900, [
      [0, top],
      [1, bottom],
    ]) +
    fill(rays(500, 520, 1100, 16, 0.2, 0.05), light, 'fill-opacity=".3"') +
    glow(500, 500, 420, light, 0.85) +
    scraps.join('')
  );
};

/** A curtain. Its left part can be stretched to the edge of wide windows. */
const curtain = (colour: Colour) => (): string =>
  form('M-20 -20H118Q126 230 62 350Q36 400 -20 446Z', colour, {
    line: 5,
    sx: -10,
    sy: 0,
    light: 0,
    inside: line('M46 -10Q52 210 26 384M84 -10Q92 200 48 350', ink, 5, 'opacity=".22"'),
  });

/**
 * The box ends at y 196, below the picture's height of 190, so the lower edge lies outside and the
 * step seems to go on downwards.
 */
const step = (metal: Tone): string =>
  plate(6, 6, 236, 190, 16, 5, 0) +
  form(box(6, 6, 236, 190, 16), metal, { sx: 0, sy: 0, light: 6, line: 0, inside: fill(box(6, 30, 236, 200), metal[1], 'opacity=".45"') }) +
  fill(ellipse(124, 16, 100, 9), '#fff', 'opacity=".35"');

/**
 * The two ribbon ends come first, so the star covers where they meet, and the number comes last to
 * lie on top of the star.
 */
const medal = (place: number, metal: Tone): string =>
  figure(
    [
      part(polygon('-26,8 -4,8 -10,50 -20,40 -34,44', 3), 'red', { sy: -4 }),
      part(polygon('26,8 4,8 10,50 20,40 34,44', 3), 'red', { sy: -4 }),
      part(polygon(starPoints(0, 0, 36, 30, 10), 5), metal, { sy: -7, light: 5 }),
    ],
    5,
  ) + text(0, 13, `${place}`, { size: 36 });

/** Colours of the tiers: bronze, silver, gold, diamond. */
const tiers: readonly Colour[] = [metals[2] as Tone, metals[1] as Tone, metals[0] as Tone, ['#6FD3F7', '#2F8FD6', '#E4FBFF']];
/**
 * The tiers run the other way round from the medals: tier-1 is metals[2], bronze, while medal-1 is
 * metals[0], gold.
 */
const badge = (colour: Colour): string =>
  figure([part(polygon('0,-58 50,-36 46,26 0,58 -46,26 -50,-36', 8), colour, { sx: -6, sy: -9, light: 6 })], 6) + star(0, -2, 25);

/** Background of an opponent, with rays in the card's colour. */
const foe = (colour: Colour) => (): string => {
  // The outline of 7 straddles the edge of the window. The clipped scene painted afterwards covers
  // its inner half, so 3.5 remain visible outside.
  const window = box(17, 17, 190, 268, 19);
  return (
    plate(6, 6, 212, 470, 28, 5, 8) +
    form(box(6, 6, 212, 470, 28), colour, { sx: 0, sy: -8, light: 5, line: 0 }) +
    fill(window, ink, `stroke="${ink}" stroke-width="7"`) +
    clip(window, fill(window, '#FFF3DA') + fill(rays(112, 186, 260, 12, 0.26, 0.1), tone(colour)[2], 'fill-opacity=".6"')) +
    shadow(104, 262, 62, 16)
  );
};

/** Background of the player's own row. */
const mine = (): string => plate(6, 6, 78, 76, 24, 4, 6) + form(box(6, 6, 78, 76, 24), 'orange', { sx: 0, sy: -7, light: 4, line: 0 });

/**
 * A slice lists what stays unstretched at the left, top, right and bottom. A curtain keeps 2 and
 * 122 of its 126 columns, so only a strip of 2 near the left edge grows.
 */
export const ranks = [
  { ...picture('hall-blue', 1000, 900, hall('#3E56B8', '#7C9BF0', '#DCE8FF')), scale: 1 },
  { ...picture('hall-teal', 1000, 900, hall('#14646C', '#58C9B0', '#E6FFF0')), scale: 1 },
  { ...picture('hall-rose', 1000, 900, hall('#7A2F5C', '#E07A5A', '#FFE3B0')), scale: 1 },
  picture('curtain-purple', 126, 450, curtain('purple'), { slice: [2, 0, 122, 0] }),
  ...(['orange', 'purple', 'red'] as const).map((colour, i) => picture(`foe-${i + 1}`, 224, 490, foe(colour))),
  picture('curtain-red', 126, 450, curtain('red'), { slice: [2, 0, 122, 0] }),
  picture('curtain-blue', 126, 450, curtain('frame'), { slice: [2, 0, 122, 0] }),
  ...metals.map((metal, i) => picture(`step-${i + 1}`, 248, 190, () => step(metal))),
  ...metals.map((metal, i) => icon(`medal-${i + 1}`, 84, () => at(0, -6, 1, medal(i + 1, metal)), 108)),
  ...tiers.map((colour, i) => icon(`tier-${i + 1}`, 108, () => badge(colour), 130)),
  picture('row-mine', 90, 96, mine, { slice: [40, 40, 40, 46] }),
  way('way-bands', '排名奖励', () => icons.chest('purple'), 'gold'),
  way('way-first', '首通奖励', icons.gift, 'gold'),
];
