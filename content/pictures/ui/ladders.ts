// The floors of the talent and the pet challenge: a path that leads down into the earth.
import { at, box, ellipse, fill, form, ink, random, shadow, short } from '../drawing/core';
import { acornHero } from '../drawing/heroes';
import { icons } from '../drawing/icons';

import { leafFox } from '../drawing/pets';
import { icon, picture } from '../drawing/picture';
import { gradient } from '../drawing/scenery';

/**
 * The curves below have fixed points at 250, 500 and 750, so they must be adapted if this width
 * changes.
 */
const WIDTH = 1000;

/** Layers of earth with stones. Left and right edge fit together, so that wide windows can repeat it. */
function earth([ground, one, other, stone, shade]: readonly [string, string, string, string, string], seed: number): string {
  const next = random(seed);
  // A layer starts and ends at the same y, which makes the edges fit. Its wave rises 20 at 250 and
  // dips 20 at 750. Layers are 210 apart but 230 high, so each reaches down to the deepest dip of
  // the next one, and no ground shows between them.
  const layers = Array.from({ length: 7 }, (_, i) => {
    const y = 60 + i * 210;
    return fill(`M0 ${y}Q250 ${y - 40} 500 ${y}T${WIDTH} ${y}V${y + 230}H0Z`, i % 2 ? other : one);
  });
  // The largest stone is 22 × 1.3 = 28.6 wide to each side. As x stays 30 away from both edges, no
  // stone is cut where the picture repeats. The shade is the same ellipse, 3 lower.
  const stones = Array.from({ length: 60 }, () => {
    const [x, y, size] = [30 + next() * (WIDTH - 60), short(next() * 1520), 7 + next() * 15];
    return (
      fill(ellipse(short(x), short(y + 3), short(size * 1.3), short(size)), shade) +
      fill(ellipse(short(x), y, short(size * 1.3), short(size)), stone)
    );
  });
  // Below the last layer, which ends at 1320 + 230 = 1550, the ground colour is visible down to
  // 1624.
  return fill(box(0, 0, WIDTH, 1624), ground) + layers.join('') + stones.join('');
}

/** Sky and grass above the path. The rows of the list scroll behind it. */
const turf = (sky: readonly [string, string], grass: string, shade: string): string =>
  gradient(0, 0, WIDTH, 350, [
    [0, sky[0]],
    [1, sky[1]],
  ]).replace(`height="350"`, 'height="330"') +
  fill(`M0 300Q250 264 500 296T${WIDTH} 300V350Q750 372 500 352T0 350Z`, shade) +
  fill(`M0 292Q250 256 500 288T${WIDTH} 292V330Q750 352 500 332T0 330Z`, grass);

/** A part of the path, one for each floor. */
const steps = (colour: string, groove: string): string =>
  fill(box(7, 0, 34, 194), groove) + [20, 58, 97, 136, 175].map((y, i) => fill(ellipse(24 + (i % 2 ? 3 : -3), y, 11, 12), colour)).join('');

/**
 * Returns a drawing function, as `icon` expects one. The ink disc is 5 larger than the coloured
 * one and serves as its outline, hence `line: 0`.
 */
const mark = (open: boolean) => (): string =>
  fill(ellipse(0, 5, 36), ink, 'opacity=".28"') +
  fill(ellipse(0, 0, 36), ink) +
  form(ellipse(0, 0, 31), open ? 'green' : 'grey', { line: 0, sx: 0, sy: -5, light: 4 }) +
  at(0, 0, open ? 0.5 : 0.4, open ? icons.tick() : icons.lock());

/**
 * The feet stand at 62, 160, left of the middle, which leaves more room on the right. The shadow
 * is drawn first and lies under them.
 */
const walker = (name: string, scale: number, draw: () => string) =>
  picture(name, 160, 172, () => shadow(62, 158, 44, 12) + at(62, 160, scale, draw()));

/**
 * The dots on the steps are 38 or 39 apart. From the last at 175 to the first of the next part it
 * is 194 - 175 + 20 = 39, so the row goes on evenly when parts are stacked; a new height would
 * break this.
 */
export const ladders = [
  { ...picture('earth-talent', WIDTH, 1624, () => earth(['#7B5A52', '#6E4F4C', '#644648', '#8F6E62', '#553A40'], 4)), scale: 1 },
  { ...picture('earth-pet', WIDTH, 1624, () => earth(['#4B4F86', '#434778', '#3B3F6C', '#636AA6', '#31355E'], 9)), scale: 1 },
  { ...picture('turf-talent', WIDTH, 364, () => turf(['#9FD8CF', '#DDF1D2'], '#8FD08A', '#5E9F78')), scale: 1 },
  { ...picture('turf-pet', WIDTH, 364, () => turf(['#3E4A8C', '#A58BD0'], '#B79ADB', '#8A6CC0')), scale: 1 },
  picture('steps-talent', 48, 194, () => steps('#E7C99A', '#4A3238')),
  picture('steps-pet', 48, 194, () => steps('#C9D4FF', '#2B2F55')),
  icon('mark-done', 80, mark(true), 80),
  icon('mark-locked', 80, mark(false), 80),
  walker('walker-talent', 0.6, acornHero),
  walker('walker-pet', 0.86, leafFox),
];
