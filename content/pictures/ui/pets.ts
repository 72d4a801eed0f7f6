// The screens of companions (cores) and pets: meadow, garden, tree stumps, cards, skill slots.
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
  line,
  part,
  polygon,
  random,
  rays,
  shadow,
  smooth,
} from '../drawing/core';
import { book } from '../drawing/goods';
import { icons } from '../drawing/icons';
import { plate, qualities } from '../drawing/parts';
import { leafFox } from '../drawing/pets';
import { icon, picture } from '../drawing/picture';
import { bush, duskGlade, gradient, grassTuft, mist, pine, rock, toadstool, tree, woods } from '../drawing/scenery';
import { way } from '../drawing/way';
import { chosen } from './cards';
import { elements } from './system';

// ---------- Places ----------

const fence = (x: number, y: number) => {
  // Feet of the posts, 38 apart; x, y is the foot of the first one. The rails come first, so the
  // posts cover them. Rails and posts are a dark stroke with a narrower light one on top, and the
  // light rail lies 1 higher, which leaves 3 dark above and 5 below.
  const posts = [0, 38, 76, 114];
  return at(
    x,
    y,
    1,
    line('M-4 -20H118M-4 -44H118', '#6B4A3C', 16) +
      line('M-4 -21H118M-4 -45H118', '#D9A670', 8) +
      posts.map((p) => line(`M${p} 0V-62`, '#6B4A3C', 20) + line(`M${p} 0V-62`, '#E8BC88', 12)).join(''),
  );
};

/**
 * Both users pick a colour with i % 3, so the list has to keep three entries unless those divisors
 * change with it.
 */
const petals = ['#FFFFFF', '#FFE27A', '#FFB3C9'];

/** Grass and flowers on the ground. */
function plants(width: number, top: number, bottom: number, count: number): string {
  // A new generator with the fixed seed 21 is made in each call. The numbers are taken in the
  // order x, y, kind, so one more or one less next() per plant would move the plants that follow.
  const next = random(21);
  return Array.from({ length: count }, (_, i) => {
    // Keeps 14 free at both sides: with a width of 750, a draw of 0.5 gives 14 + 0.5 * 722 = 375.
    // The y lies between top and bottom in the same way.
    const [x, y] = [14 + next() * (width - 28), top + next() * (bottom - top)];
    // The third number chooses between grass and flower, about half each. The two blossoms are
    // joined into one path and so share colour and opacity. The colour follows i, which counts
    // grass too.
    return next() > 0.5
      ? grassTuft(x, y, 0.7, '#63AE74')
      : fill(ellipse(x, y, 5) + ellipse(x + 8, y + 3, 4), petals[i % 3] as string, 'opacity=".9"');
  }).join('');
}

/**
 * Two ridges, the paler one behind and higher: at the left edge they begin 34 and 8 above the
 * floor. T continues the curve without a kink, and V and H close the shape down to the bottom.
 * They are 750 wide even in the narrower glade, where the clip cuts them off.
 */
const hills = (floor: number, bottom: number) =>
  fill(`M0 ${floor - 34}Q190 ${floor - 84} 375 ${floor - 50}T750 ${floor - 44}V${bottom}H0Z`, '#A9DC9A') +
  fill(`M0 ${floor - 8}Q160 ${floor - 44} 360 ${floor - 20}T750 ${floor - 14}V${bottom}H0Z`, '#8DCB88');

/**
 * Both callers pass a bottom 40 below their floor, 470 for 430 and 190 for 150, so the sky runs on
 * behind the hills and no gap opens between them.
 */
const sky = (bottom: number) =>
  gradient(0, 0, 750, bottom, [
    [0, '#7CC6D8'],
    [0.6, '#CDEBDD'],
    [1, '#F1F7D6'],
  ]);

/** 750 × 1624. The ground begins at 430. */
const meadow = (floor = 430): string =>
  sky(floor + 40) +
  glow(375, floor - 190, 420, '#FFFBDC', 0.9) +
  mist(-50, 150, 240, 34, 0.7) +
  mist(520, 196, 260, 34, 0.7) +
  mist(250, 100, 190, 24, 0.5) +
  woods(-40, 800, floor - 40, 1.15, '#A5D9C4', 21, 52) +
  mist(-60, floor - 70, 380, 36, 0.5) +
  mist(420, floor - 60, 380, 36, 0.5) +
  hills(floor, 1624) +
  fence(24, floor - 12) +
  fence(612, floor - 12) +
  plants(750, floor + 20, 1600, 34) +
  tree(-6, 462, 1.35, { seed: 8 }) +
  pine(764, 464, 1.4) +
  bush(30, 604, 0.9, { seed: 4 }) +
  toadstool(716, 612, 0.9) +
  rock(120, 626, 0.5);

/**
 * Five petals of radius 6 sit 7 from the middle, 72 degrees apart; Math.cos and Math.sin need
 * radians, hence the conversion. The yellow centre comes last and covers the place where the
 * petals meet.
 */
const flower = (x: number, y: number, colour: string) =>
  at(
    x,
    y,
    1,
    [0, 72, 144, 216, 288]
      .map((degrees) => (degrees * Math.PI) / 180)
      .map((angle) => fill(ellipse(Math.cos(angle) * 7, Math.sin(angle) * 7, 6), colour))
      .join('') + fill(ellipse(0, 0, 5), '#F5A623'),
  );

/**
 * The ellipses rise and get lighter from shadow to top. Thirteen flowers take the angles from 0.12
 * to 3.02, where the sine is positive; since y grows downwards, they line the front edge from
 * right to left. The first lies about 224 right of x and 11 below y.
 */
const mound = (x: number, y: number) =>
  fill(ellipse(x, y + 30, 246, 66), '#3F7468', 'opacity=".6"') +
  fill(ellipse(x, y + 14, 232, 58), '#5A9F6C') +
  fill(ellipse(x, y + 2, 232, 56), '#8ED07E') +
  fill(ellipse(x, y - 2, 182, 40), '#B4E598') +
  Array.from({ length: 13 }, (_, i) => 0.12 + (i / 12) * 2.9)
    .map((angle, i) => flower(x + Math.cos(angle) * 226, y + 4 + Math.sin(angle) * 56, petals[i % 3] as string))
    .join('');

/** The garden in the evening, 750 × 1624. A pet on the mound has its feet at 375, 1006. */
const garden = (): string => duskGlade({ height: 1624, floor: 960, top: 240, grass: 12 }) + mound(375, 1006);

/** A tree stump as a seat for a companion. The middle of its top is at 70, 32. */
const stump = (name: string, wood: Colour, top: Colour, rings: string) =>
  picture(name, 140, 104, () =>
    at(
      70,
      32,
      0.94,
      shadow(0, 52, 72, 18) +
        figure(
          [part(smooth('-62,0,1 62,0,1 66,46 44,56 0,52 -44,58 -66,46'), wood, { sx: -8 }), part(ellipse(0, 0, 63, 21), top, { sy: -4 })],
          5,
        ) +
        line('M-34 1A34 10 0 0 1 34 1M-16 3A16 5 0 0 1 16 3', rings, 3.5),
    ),
  );

// ---------- Cards ----------

const grey: Colour = ['#A5B1C9', '#7481A2', '#DCE4F2'];

/** A card with a window for a portrait, by quality; 0: not owned. Outline and shadow take 4 around and 10 below. */
function card(name: string, width: number, height: number, windowHeight: number, groove: boolean): Picture[] {
  // The undefined in front makes the index equal to the quality number: name-0 is the card that is
  // not owned, name-1 the first entry of qualities.
  return [undefined, ...qualities].map((quality, i) =>
    picture(`${name}-${i}`, width + 8, height + 14, () => {
      // One path serves for the dark rim, the clip and the background, so the three cannot drift
      // apart. It keeps 9 from the left, right and upper edges.
      const window = box(9, 9, width - 18, windowHeight, 17);
      // The rays start at 60 percent of the window's height: for 126 that is 9 + 75.6 = 84.6. A
      // card without quality gets an empty string and stays plain.
      const light = quality ? fill(rays(width / 2, 9 + windowHeight * 0.6, 170, 10, 0.3, 0.15), quality.disc, 'fill-opacity=".3"') : '';
      // The shift by 4 makes room for the outline, and the canvas is 8 wider and 14 higher to
      // match. The window's stroke of 6 is painted before the clipped background, which covers its
      // inner half and leaves 3 outside. The groove has fixed numbers that suit the card of 160 by
      // 218: 16 + 128 + 16 is 160, and it ends at 207. Other sizes need their own numbers before
      // they may turn it on.
      return at(
        4,
        4,
        1,
        plate(0, 0, width, height, 24, 4, 6) +
          form(box(0, 0, width, height, 24), quality?.frame ?? grey, { sx: 0, sy: -7, light: 4, line: 0 }) +
          fill(window, ink, `stroke="${ink}" stroke-width="6"`) +
          clip(
            window,
            fill(window, quality ? '#FFF6DC' : '#C9D2E4') +
              light +
              fill(ellipse(width / 2, windowHeight - 2, 50, 11), ink, 'opacity=".18"'),
          ) +
          (groove ? fill(box(16, 179, 128, 28, 14), ink) + fill(box(20, 183, 120, 20, 10), '#39427A') : ''),
      );
    }),
  );
}

// ---------- Holes for skills ----------

const hole = () =>
  fill(ellipse(70, 78, 66), ink, 'opacity=".3"') +
  fill(ellipse(70, 70, 66), ink) +
  form(ellipse(70, 70, 61), 'gold', { sx: 0, sy: -7, light: 5, line: 0 }) +
  fill(ellipse(70, 70, 49), '#2B3570', `stroke="${ink}" stroke-width="5"`) +
  at(70, 70, 1, fill('M-49 0A49 49 0 0 1 49 0A52 46 0 0 0 -49 0Z', ink, 'opacity=".5"'));

/** Frame around the selected skill slot, with a pointer above. */
const holeChosen = () =>
  fill(`${ellipse(80, 110, 76)}${ellipse(80, 110, 66)}`, ink, 'fill-rule="evenodd"') +
  fill(`${ellipse(80, 110, 72)}${ellipse(80, 110, 66.5)}`, '#fff', 'fill-rule="evenodd"') +
  at(80, 110, 1, figure([part(polygon('-17,-104 17,-104 0,-82', 4), 'yellow', { sy: -4 })], 4));

/** Background of a companion in its own dialog, by quality. */
const grounds = qualities.map(({ frame: [base, shade, light] }, i) =>
  picture(`ground-${i + 1}`, 636, 290, () => {
    // Inset by 4 on all sides, with the radius reduced from 28 to 24 as well, so the ink rim keeps
    // an even width around the corners.
    const inside = box(4, 4, 628, 282, 24);
    // Rays and glow share the centre 148, 170, and the shadow lies below it at the same x, so a
    // companion placed there stands in the light. The rays are given 760, more than the 511 or so
    // to the farthest corner, and the clip trims them.
    return (
      fill(box(0, 0, 636, 290, 28), ink) +
      clip(
        inside,
        fill(inside, shade) + fill(rays(148, 170, 760, 14, 0.224), base, 'fill-opacity=".5"') + glow(148, 170, 170, light, 0.7),
      ) +
      shadow(148, 256, 116, 24)
    );
  }),
);

/** A part of the meadow behind a row of stumps. */
const glade = () =>
  fill(box(0, 0, 670, 288, 30), ink) +
  clip(
    box(4, 4, 662, 280, 26),
    sky(190) +
      woods(-40, 750, 120, 0.7, '#A5D9C4', 21, 52) +
      hills(150, 288) +
      fence(22, 146) +
      fence(534, 146) +
      plants(670, 170, 274, 12),
  );

/**
 * The hands are one stroke, from the top through the centre to 14, 10. They follow the figure so
 * that the white face does not cover them.
 */
const clock = () =>
  figure([part(ellipse(0, 0, 42), 'ice', { sx: -4, sy: -6 }), part(ellipse(0, 0, 30), 'white', { flat: true })], 6) +
  line('M0 -18V0L14 10', ink, 8);
/**
 * Radii of 42, 27 and 12 make rings of equal width, 15 each. The order matters: a larger disc
 * painted later would hide the smaller ones.
 */
const target = () =>
  figure(
    [
      part(ellipse(0, 0, 42), 'red', { sx: -4, sy: -6 }),
      part(ellipse(0, 0, 27), 'white', { flat: true }),
      part(ellipse(0, 0, 12), 'red', { flat: true }),
    ],
    6,
  );

/**
 * 'chosen' is a copy with a new name; the spread leaves the imported picture unchanged. The window
 * height given to card() has to fit the format: the portrait is 148 high, and 130 plus 9 above and
 * below fills it, while 'card' leaves room for its groove and 'pet' has 59 free below the window.
 */
export const pets: Picture[] = [
  { ...picture('meadow', 750, 1624, meadow), scale: 1 },
  { ...picture('garden', 750, 1624, garden), scale: 1 },
  stump('stump', 'brown', ['#F2CC94', '#D9A670', '#FFE6BE'], '#C98F58'),
  stump('stump-off', 'grey', ['#C6CFDF', '#A5B1C9', '#E6ECF6'], '#A5B1C9'),
  icon('place', 72, () => fill(ellipse(0, 0, 34), ink, 'opacity=".28"') + line('M0 -16V16M-16 0H16', '#fff', 10), 72),
  ...card('card', 160, 218, 126, true),
  ...card('portrait', 148, 148, 130, false),
  ...card('pet', 164, 232, 164, false),
  ...grounds.map((ground) => ({ ...ground, scale: 1 })),
  { ...picture('glade', 670, 288, glade), scale: 1 },
  icon('value-damage', 48, icons.battle, 112),
  icon('value-range', 48, target, 100),
  icon('value-cooldown', 48, clock, 100),
  { ...chosen, name: 'chosen' },
  ...elements,
  picture('hole', 140, 146, hole),
  picture('hole-chosen', 160, 190, holeChosen),
  way('way-book', '图鉴', () => book('green', 'daemon-skull')),
  way('way-pet', '宠物', () => at(-8, 42, 0.8, leafFox())),
];
