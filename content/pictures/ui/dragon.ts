// The dragon's lair above the clouds.
import type { Picture } from '../../../tools/pictures/picture';
import { at, box, ellipse, fill, fillFading, glow, puff, random, rays } from '../drawing/core';
import { dragonHead } from '../drawing/dragon';
import { coinOf } from '../drawing/goods';
import { picture } from '../drawing/picture';
import { way } from '../drawing/way';

/**
 * Corner points of a cloud around 0,0, listed clockwise. They span 344 × 114, and the picture of
 * 400 × 180 leaves room for the bulges between them.
 */
const puffs = '-150,30 -170,0 -130,-34 -70,-40 -20,-74 50,-60 90,-30 150,-26 172,6 150,30 96,38 30,32 -40,40 -100,32';
const cloud = (name: string, colour: string): Picture => picture(name, 400, 180, () => at(200, 136, 1, fill(puff(puffs, 0.5), colour)));

const stars = (): string => {
  // The generator starts from a fixed number, and a star takes three values in turn: x, y and
  // size. One more call in between would move all the stars that follow.
  const next = random(5);
  return Array.from({ length: 30 }, () => fill(ellipse(next() * 750, next() * 420, 2 + next() * 3), '#FFF6C8', 'opacity=".8"')).join('');
};

/**
 * The sky is only 16 wide because its colours change from top to bottom alone. The mist has the
 * same shade as the cream cloud, so the two join without an edge. The light is drawn at 1000 but
 * carries a scale of 0.5, set after the spread so that it wins.
 */
export const dragonLair: Picture[] = [
  picture(
    'lair-sky',
    16,
    1100,
    () =>
      '<linearGradient id="lair" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#4B4FA8"/><stop offset=".55" stop-color="#C9739A"/><stop offset="1" stop-color="#FFC58A"/></linearGradient>' +
      fill(box(0, 0, 16, 1100), 'url(#lair)'),
  ),
  {
    ...picture(
      'lair-light',
      1000,
      1000,
      () => glow(500, 500, 400, '#FFE9B0', 1) + fillFading(rays(500, 500, 500, 16, 0.2, 0.05), 500, 500, 500, '#FFF3C8', 0.16),
    ),
    scale: 0.5,
  },
  // Fills wide windows beside the page.
  picture('lair-mist', 16, 16, () => fill(box(0, 0, 16, 16), '#FFF3E4')),
  picture('lair-stars', 750, 426, stars),
  cloud('cloud-rose', '#E7A2B0'),
  cloud('cloud-cream', '#FFF3E4'),
  cloud('cloud-white', '#FFFFFF'),
  way('way-dragon', '巨龙商店', () => coinOf('teal', 'dragon-head')),
];

/** Faces of the dragon in the result of its fight. */
export const dragonFaces: Picture[] = [
  picture('dragon-proud', 400, 340, () => at(200, 316, 1.1, dragonHead())),
  picture('dragon-dazed', 400, 340, () => at(200, 316, 1.1, dragonHead('teal', true))),
];
