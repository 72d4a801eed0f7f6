// The login page: the five heroes on their way, and the game's name.
import type { Picture } from '../../../tools/pictures/picture';
import {
  at,
  box,
  type Colour,
  ellipse,
  figure,
  fill,
  form,
  glow,
  ink,
  limb,
  line,
  newId,
  part,
  shadow,
  smooth,
  text,
  tone,
} from '../drawing/core';
import { acornHero, bellHero, kettleHero, lanternHero, pumpkinHero, wingedBlade } from '../drawing/heroes';
import { icons } from '../drawing/icons';
import { forestSpirit, mushroom, stump } from '../drawing/monsters';
import { barFill, barGroove, entranceDisc } from '../drawing/parts';
import { candySnail, leafFox } from '../drawing/pets';
import { icon, picture } from '../drawing/picture';
import { bush, firefly, grassTuft, mist, pine, rock, toadstool, tree } from '../drawing/scenery';
import { misty } from './home';

/**
 * The shadow is joined first, so the figure stands on top of it. Both use the same x and y, which
 * is therefore the spot on the ground. Width and height of the shadow follow the scale: 62 at 0.92
 * gives 57.04 by 15.64.
 */
const standing = (x: number, y: number, scale: number, drawn: string, width = 62) =>
  shadow(x, y, width * scale, 17 * scale) + at(x, y, scale, drawn);

/**
 * Mists, trees and bushes are shared by forest() and company(), so a position changed here moves
 * in both pictures and they go on matching where they meet.
 */
const mists = (): string => mist(-60, 770, 420, 46, 0.75) + mist(420, 790, 420, 46, 0.75) + mist(180, 826, 380, 34, 0.6);
const trees = (): string => tree(30, 900, 1.7, { seed: 8 }) + pine(728, 910, 1.75);
/**
 * Kept apart from the trees because company() paints the stump and the mushroom between the two:
 * in front of the trees, behind the bushes.
 */
const bushes = (): string => bush(44, 990, 1.3, { seed: 4 }) + bush(716, 996, 1.3, { seed: 9 });

/** The same forest without heroes. Mirrored copies of it fill wide windows beside the other picture. */
const forest = (): string => misty(false) + at(0, 145, 1, mists() + trees() + bushes() + toadstool(34, 1122, 1.1) + rock(716, 1130, 0.9));

/**
 * The heroes on their way, 750 × 1624. The middle 1334 are visible on every screen. The upper third is free for the
 * game's name, the lowest quarter for buttons.
 */
const company = (): string =>
  misty() +
  at(
    0,
    145,
    1,
    `<g opacity=".8">${at(375, 830, 0.98, forestSpirit())}</g>` +
      mists() +
      trees() +
      standing(156, 916, 0.7, stump(), 46) +
      standing(610, 912, 0.72, mushroom(), 54) +
      bushes() +
      glow(375, 930, 300, '#FFF6B0', 0.75) +
      standing(216, 970, 0.92, kettleHero()) +
      standing(534, 966, 0.92, bellHero()) +
      standing(96, 1052, 0.92, pumpkinHero()) +
      standing(648, 1050, 0.92, lanternHero()) +
      shadow(375, 1086, 104, 26) +
      at(375, 1084, 1.45, acornHero({ wave: true })) +
      standing(212, 1108, 0.92, leafFox(), 48) +
      at(546, 1064, 1, wingedBlade(), 10) +
      standing(546, 1124, 0.7, candySnail(), 56) +
      toadstool(34, 1122, 1.1) +
      rock(716, 1130, 0.9) +
      grassTuft(120, 1160, 1, '#5FA685') +
      grassTuft(640, 1176, 1, '#5FA685') +
      firefly(150, 640, 1.4) +
      firefly(610, 700, 1.4) +
      firefly(90, 760, 1.2) +
      firefly(660, 560, 1.2) +
      firefly(330, 560, 1.2),
  );

/** The game's name: letters in two colours, each at its own height, under an acorn leaf. */
function title(): string {
  // With text-anchor "middle", x is the middle of a letter and y its baseline, so a larger y hangs
  // lower. Positive turns are clockwise: the word opens like a fan from -7 to 8 degrees.
  const letters = [
    { letter: '橡', x: 84, y: 196, size: 132, turn: -7 },
    { letter: '果', x: 206, y: 178, size: 132, turn: -3 },
    { letter: '冲', x: 326, y: 182, size: 120, turn: 2 },
    { letter: '冲', x: 440, y: 176, size: 120, turn: 4 },
    { letter: '冲', x: 554, y: 190, size: 120, turn: 8 },
  ];
  // The letters find their gradient through url(#id), and ids count for a whole SVG document. A
  // fixed id could point to another gradient when several drawings share one document.
  const id = newId();
  // The order is base, shade, light. The gradient below uses them from the top down as light,
  // base, shade.
  const [base, shade, light] = tone('yellow');
  // Draws the whole word once in one colour; the layers of the title are repeated calls. dy is
  // added inside translate, before the rotation, so a layer sinks straight down however far its
  // letter is turned.
  const set = (colour: string, stroke: string, width: number, dy = 0) =>
    letters
      .map(
        ({ letter, x, y, size, turn }) =>
          `<text transform="translate(${x} ${y + dy}) rotate(${turn})" font-size="${size}" fill="${colour}" stroke="${stroke}" stroke-width="${width}">${letter}</text>`,
      )
      .join('');
  // Layers go from back to front: leaf, faint shadow, ink, white, orange, gradient. An SVG stroke
  // lies half outside the letter, so widths 50, 26 and 12 reach out 25, 13 and 6 and leave a rim
  // of the layer below. Two stops at the same offset make a hard edge: light down to .5, base to
  // .8, then shade.
  return (
    `<linearGradient id="${id}" x2="0" y2="1"><stop offset=".5" stop-color="${light}"/><stop offset=".5" stop-color="${base}"/><stop offset=".8" stop-color="${base}"/><stop offset=".8" stop-color="${shade}"/></linearGradient>` +
    figure(
      [limb('M196 52q-4 -16 8 -28', 'brown', 15), part(smooth('204,24,1 224,2 262,0 282,14,1 260,34 226,38'), 'green', { sy: -6 })],
      8,
    ) +
    '<g font-family="Noto Sans SC" font-weight="700" text-anchor="middle" stroke-linejoin="round">' +
    `<g opacity=".3">${set(ink, ink, 50, 16)}</g>${set(ink, ink, 50, 6)}${set('#FFFFFF', '#FFFFFF', 26)}${set('#DB5F12', '#DB5F12', 12, 3)}${set(`url(#${id})`, 'none', 0)}</g>`
  );
}

/**
 * The ink box fills the picture and the green one is inset by 4, which leaves the outline. The
 * white box runs from 58 to 100, the same lower edge as the green one, and covers its lower part.
 * It is used in both exported lists, once with another scale.
 */
const age = (name: string): Picture =>
  picture(
    name,
    84,
    104,
    () =>
      fill(box(0, 0, 84, 104, 16), ink) +
      fill(box(4, 4, 76, 96, 12), '#56C836') +
      fill(box(4, 58, 76, 42, 12), '#FFFFFF') +
      text(42, 46, '8+', { size: 40 }) +
      text(42, 88, '适龄', { size: 24, outline: 0, colour: ink }),
  );

/** Button for the customer service. */
const headset = (): string =>
  figure([
    limb('M-34 2V-6C-34 -50 34 -50 34 -6V2', 'blue', 13),
    limb('M34 18C34 38 18 40 6 40', 'grey', 9),
    part(box(-48, -8, 24, 38, 11), 'orange', { sx: -2, sy: -5 }),
    part(box(24, -8, 24, 38, 11), 'orange', { sx: -2, sy: -5 }),
    part(ellipse(2, 40, 11, 8), 'red', { sy: -3 }),
  ]);

/**
 * An arc from -15 to 15 and, as a second piece, a hook whose corner at 16, -31 sits on the end of
 * the arc.
 */
const arrow = (colour: string, width: number): string => line('M-15 -32Q0 -46 15 -32M16 -46V-31H1', colour, width);

/** Button to change the account. */
const change = (): string => {
  // The head is painted after the shoulders and overlaps them. The body is 40 wide around x, so at
  // -24 and 24 the two persons cover -44 to -4 and 4 to 44, with a gap of 8 between the shapes.
  const person = (x: number, colour: Colour) => [
    part(`M${x - 20} 42C${x - 20} 8 ${x + 20} 8 ${x + 20} 42Z`, colour, { sy: -5 }),
    part(ellipse(x, 0, 17), ['#FFD2A4', '#EFA275', '#FFE9D0'], { sy: -4 }),
  ];
  // The same arrow is laid twice: 17 wide in ink, then 7 wide in yellow, which leaves an ink rim
  // of 5 on both sides.
  return figure([...person(-24, 'blue'), ...person(24, 'green')]) + arrow(ink, 17) + arrow('#FFC233', 7);
};

/** Badges of game servers: 1 normal, 2 new, 3 full, 4 recommended, 5 closed for maintenance. */
const badges = (
  [
    ['流畅', 'green'],
    ['新服', 'blue'],
    ['爆满', 'red'],
    ['推荐', 'orange'],
    ['维护', 'grey'],
  ] as const
).map(([word, colour], i) =>
  picture(
    `server-${i + 1}`,
    76,
    42,
    () =>
      fill(box(0, 0, 76, 38, 14), ink) +
      form(box(4, 4, 68, 30, 10), colour, { sx: 0, sy: -4, light: 3, line: 0 }) +
      text(38, 27, word, { size: 21, outline: 2.5 }),
  ),
);

/**
 * The badges get their numbers from their place in the list above, so a new one belongs at its
 * end. The names 'age' and 'service' occur again in the list below, with other settings; joined
 * into one set by name, the two lists would collide.
 */
export const login: Picture[] = [
  ...badges,
  age('age'),
  icon('notice', 64, icons.megaphone, 120),
  icon('service', 64, headset, 112),
  icon('account', 64, change, 112),
];

/**
 * Length of the loading bar, shared by groove and filling. The groove's picture adds a margin of 5
 * on all sides, so it is 570 by 44, and the filling of 560 by 34 fits when laid 5 in from its left
 * and top.
 */
const BAR = 560;

/** Pictures that are needed before all others: the loading screen and the background of the login page. */
export const first: Picture[] = [
  { ...picture('ground', 750, 1624, company), scale: 1.25 },
  picture('forest', 750, 1624, forest),
  { ...picture('title', 676, 276, () => at(18, 14, 1, title())), scale: 1.5 },
  { ...picture('bar', BAR + 10, 44, () => barGroove(5, 5, BAR, 34)), scale: 1.5 },
  { ...picture('fill', BAR, 34, () => barFill(0, 0, BAR, 34, 'green')), scale: 1.5 },
  { ...age('age'), scale: 1.5 },
  { ...picture('service', 96, 104, () => entranceDisc(48, 47) + at(48, 45, 0.56, headset())), scale: 1.5 },
];
