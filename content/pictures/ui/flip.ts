// The flip-card event: a lantern festival, the board, the cards and their dealer.
import type { Picture } from '../../../tools/pictures/picture';
import { at, box, clip, ellipse, figure, fill, form, gloss, glow, ink, line, part, rays, shadow, type Tone } from '../drawing/core';
import { lanternHero } from '../drawing/heroes';
import { glyph, plate } from '../drawing/parts';
import { picture } from '../drawing/picture';
import { bush, firefly, gradient, pine, tree } from '../drawing/scenery';

/**
 * The drawing also has fixed numbers that rely on this width, such as the hill midpoints at 500
 * and the pines 100 apart. They have to change along with it.
 */
const WIDTH = 1000;
const HEIGHT = 1624;

/** Background. Left and right edge fit together, so that wide windows can repeat it. */
const feast = (): string => {
  // Eleven trees stand at x 0 to 1000, so the outer two are centred on the edges. Heights
  // alternate between 590 and 604 while the sizes cycle through 0.95, 1.05 and 1.15, so the same
  // pairing returns only after six trees.
  const pines = Array.from({ length: 11 }, (_, i) => pine(i * 100, 590 + (i % 2) * 14, 0.95 + (i % 3) * 0.1));
  // Fireflies keep to the two sides, x 177 to 215 and 795 to 831, and leave the middle free.
  const lights = [
    [185, 700],
    [825, 760],
    [177, 1000],
    [831, 1080],
    [215, 1400],
    [795, 1410],
  ] as const;
  // Both hill lines start and end at the same height, 576 and 606, which keeps the ground level
  // where copies meet. The hills come after the faded pines and cover what reaches below their
  // edge.
  return (
    gradient(0, 0, WIDTH, 640, [
      [0, '#3B3478'],
      [0.6, '#7A4A92'],
      [1, '#D0705F'],
    ]) +
    glow(500, 560, 560, '#FFB86B', 0.55) +
    `<g opacity=".55">${pines.join('')}</g>` +
    fill(`M0 576Q250 540 500 560T${WIDTH} 576V${HEIGHT}H0Z`, '#4E8F7F') +
    fill(`M0 606Q250 574 500 592T${WIDTH} 606V${HEIGHT}H0Z`, '#5CA38A') +
    tree(120, 664, 1.1, { seed: 3 }) +
    tree(880, 668, 1.1, { seed: 6 }) +
    bush(160, 1470, 1, { seed: 2 }) +
    bush(842, 1474, 1, { seed: 5 }) +
    lights.map(([x, y]) => firefly(x, y, 1.1)).join('')
  );
};

/** A lantern on a string. */
const lantern = (): string =>
  line('M0 -26V0', ink, 5) +
  figure(
    [
      part(ellipse(0, 34, 34, 30), 'red', { sx: -5, sy: -6 }),
      part(box(-18, -2, 36, 12, 5), 'gold', { sy: -3 }),
      part(box(-18, 58, 36, 12, 5), 'gold', { sy: -3 }),
    ],
    5,
  ) +
  fill(ellipse(0, 34, 13, 17), '#FFE27A');

// ---------- Cards: 120 wide, 6 around them and 6 more below ----------

const card =
  (colours: Tone, inside = '') =>
  (): string =>
    plate(6, 6, 120, 120, 24, 5, 6) + form(box(6, 6, 120, 120, 24), colours, { sx: 0, sy: -8, light: 5, line: 0 }) + inside;

/**
 * The marking is put together once, when the module loads, and the plate below it whenever the
 * returned function runs.
 */
const covered = card(
  ['#D8433A', '#A32636', '#FF8C74'],
  line(box(19, 17, 94, 92, 16), '#FFCE63', 5) +
    at(66, 62, 1, glyph('lantern-flame', 66, ['#FFE9A6', '#F0B040', '#FFFFFF'])) +
    gloss(24, 18, 16, 6, -4, 0.7),
);

/** The empty place of a card. */
const place = (): string =>
  fill(box(1, 1, 130, 130, 28), ink, 'opacity=".55"') +
  fill(box(6, 6, 120, 120, 24), '#5B3140') +
  fill(box(6, 15, 120, 111, 24), '#74404C');

/**
 * The inner corners end at 23 + 32 = 55, so the slice of 56 keeps them whole and leaves 18 × 18 to
 * stretch. A larger radius needs a larger slice.
 */
const board = (): string =>
  plate(7, 7, 116, 116, 40, 7, 11) +
  form(box(7, 7, 116, 116, 40), ['#A8693F', '#7B4329', '#D99A62'], { sx: 0, sy: -10, light: 6, line: 0 }) +
  fill(box(23, 23, 84, 84, 32), '#4A2733', `stroke="${ink}" stroke-width="6"`);

/** Background of the main prize. */
const headline = (): string =>
  clip(box(0, 0, 164, 152, 24), fill(box(0, -8, 170, 170), '#7A4A1E') + fill(rays(82, 72, 160, 10, 0.314), '#B8752A'));

/** Banner of the pass, like those on the recharge screen. */
const banner = (): string => {
  // One outline serves as both the clip and the red ground, so rays, glow and hero end exactly at
  // the rounded edge.
  const frame = box(6, 6, 722, 226, 30);
  return (
    plate(6, 6, 722, 226, 30, 6, 8) +
    clip(
      frame,
      fill(frame, '#B5383F') +
        fill(rays(0, 0, 460, 12, 0.26), '#C64A48', 'transform="translate(530 180) scale(1.4 1)"') +
        glow(590, 142, 220, '#FFD98A', 0.7) +
        shadow(600, 214, 66) +
        at(600, 214, 0.92, lanternHero()) +
        fill(box(6, 6, 722, 6), '#fff', 'opacity=".45"'),
    )
  );
};

/**
 * The string starts and ends 10 outside the picture, which hides its ends. Its lowest point is (3
 * + 2 × 117 + 3) / 4 = 60, and with half the stroke it stays within 70.
 */
export const flip: Picture[] = [
  { ...picture('feast', WIDTH, HEIGHT, feast), scale: 1, sheet: 'grounds' },
  picture('string', 750, 70, () => line('M-10 3Q375 117 760 3', ink, 6)),
  picture('lantern', 84, 112, () => at(42, 30, 1, lantern())),
  picture('lantern-light', 200, 200, () => glow(100, 100, 98, '#FFD36B', 0.9)),
  picture('card', 132, 142, covered),
  picture('card-big', 132, 142, card(['#FFC233', '#D98512', '#FFF0A0'])),
  picture('place', 132, 132, place),
  picture('board', 130, 141, board, { slice: [56, 56, 56, 67] }),
  picture('headline', 164, 152, headline),
  picture('host', 176, 226, () => shadow(88, 208, 66, 15) + at(88, 212, 0.86, lanternHero())),
  picture('banner', 734, 246, banner),
];
