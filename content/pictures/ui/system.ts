// Dialogs of the basic functions: mail, settings, profile, ranks.
import type { Picture } from '../../../tools/pictures/picture';
import { at, box, clip, ellipse, figure, fill, glow, ink, limb, line, part, polygon } from '../drawing/core';
import { icons } from '../drawing/icons';
import { button, elementSigns, glyph, skillPlate } from '../drawing/parts';
import { icon, picture } from '../drawing/picture';
import { bush, gradient, grassTuft, mist, woods } from '../drawing/scenery';

/** An open envelope with its letter. */
const openLetter = () =>
  figure([
    part(polygon('-44,-6 0,-48 44,-6', 9), ['#EBD3A4', '#C9A872', '#FFF3DA'], { sy: -5 }),
    part(box(-33, -36, 66, 62, 7), 'white', { sx: -3, inside: line('M-20 -20h40M-20 -6h40M-20 8h26', '#9AA9CC', 5) }),
    part('M-46 -4L0 22L46 -4V24Q46 38 32 38H-32Q-46 38 -46 24Z', 'cream', { sx: -3, sy: -4 }),
  ]);

/**
 * Drawn upright with its tip at the bottom and turned as a whole by 42 at the end, so the parts
 * keep simple coordinates. The dark lead follows the slope of the wood: at y 37 that is 14 × 13 /
 * 36, about 5 to each side.
 */
const pencil = () =>
  at(
    0,
    0,
    1,
    figure([
      part(polygon('-14,14 14,14 0,50', 3), 'skin', { sx: -3, sy: 0 }),
      part(box(-14, -34, 28, 50, 2), 'yellow', { sx: -5, sy: 0 }),
      part(box(-14, -50, 28, 20, 7), 'pink', { sx: -4, sy: -3 }),
      fill(polygon('-5,37 5,37 0,50', 1), ink),
    ]),
    42,
  );

/**
 * One stroke makes both stems and the beam between them. Each head sits 12 to the left of its
 * stem's end and 2 below it, so the two must be moved together.
 */
const notes = () =>
  figure([
    limb('M-15 26V-30L31 -40V16', 'orange', 11),
    part(ellipse(-27, 28, 16, 12, -18), 'orange', { sy: -4 }),
    part(ellipse(19, 18, 16, 12, -18), 'orange', { sy: -4 }),
  ]);

/**
 * Both arcs are one path, since speaker() draws them twice.
 */
const waves = 'M20 -17Q33 0 20 17M34 -32Q58 0 34 32';
/**
 * The wide dark line below the narrow blue one leaves (17 - 7) / 2 = 5 as an outline on each side.
 * The waves need this because they are not part of the figure.
 */
const speaker = () =>
  line(waves, ink, 17) +
  line(waves, '#93D8FF', 7) +
  figure([part(box(-46, -17, 26, 34, 7), 'grey', { sy: -5 }), part(polygon('-26,-17 6,-42 6,42 -26,17', 7), 'blue', { sx: -4, sy: -5 })]);

/** Background of the hero in a profile: a clearing in the mist, 590 × 300, with an outline of 5. */
const clearing = () =>
  fill(box(0, 0, 600, 310, 31), ink) +
  clip(
    box(5, 5, 590, 300, 26),
    gradient(0, 0, 600, 310, [
      [0, '#7CC0C3'],
      [0.7, '#CFEBD2'],
    ]) +
      woods(0, 620, 196, 0.95, '#A4D8CC', 21, 62) +
      mist(20, 150, 260, 28, 0.6) +
      mist(340, 164, 260, 28, 0.6) +
      woods(-10, 620, 214, 0.7, '#8ECBBF', 5, 84) +
      fill('M0 214Q150 190 300 204T600 200V310H0Z', '#9AD3A4') +
      fill('M0 226Q150 202 300 216T600 212V310H0Z', '#80C197') +
      fill(ellipse(300, 268, 236, 34), '#D5E7BB') +
      glow(300, 150, 150, '#F6FBDC', 0.8) +
      bush(26, 300, 0.7, { seed: 4 }) +
      bush(578, 302, 0.66, { seed: 9 }) +
      grassTuft(96, 262, 0.9, '#5FA685') +
      grassTuft(510, 266, 0.9, '#5FA685') +
      fill(box(5, 5, 590, 9), ink, 'opacity=".2"'),
  );

/** Signs of the elements, by their number. */
export const elements = Object.values(elementSigns).map(([element, sign], i) =>
  icon(`element-${i + 1}`, 44, () => skillPlate(0, -2, 88, element) + at(0, -2, 1, glyph(sign, 66)), 100),
);

/**
 * The elements are spread into this list and also exported on their own, so whoever joins both
 * lists gets them twice. The pen's button has a face of 54 with 5 around and 11 below, hence 64 ×
 * 70; the pencil is centred at x 32, the middle of the face.
 */
export const system: Picture[] = [
  icon('mail-open', 72, openLetter),
  icon('music', 64, notes),
  icon('sound', 64, speaker),
  icon('trophy', 140, icons.trophy, 112),
  picture('button-pen', 64, 70, () => button(5, 5, 54, 54, 'blue', { radius: 17, gloss: false }) + at(32, 29, 0.42, pencil())),
  picture('clearing', 600, 310, clearing),
  ...elements,
];
