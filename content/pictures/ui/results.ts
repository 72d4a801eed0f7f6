// The result of a battle: ribbons, laurel, the defeated hero.
import { at, ellipse, line, shadow } from '../drawing/core';
import { acornHero } from '../drawing/heroes';
import { icons } from '../drawing/icons';
import { ribbon, star } from '../drawing/parts';
import { picture } from '../drawing/picture';
import { monthCard } from './home';
import { leaf } from './pieces';

/** A twig with five leaves, bent around what stands at its right. */
const laurel = (): string =>
  leaf(62, 44, 0.86, -148) +
  leaf(44, 82, 0.86, -166) +
  leaf(34, 122, 0.86, 178, 'moss') +
  leaf(42, 162, 0.86, 164) +
  leaf(62, 196, 0.86, 150);

/** Stars that circle around the head of the defeated hero. */
const stars = (): string =>
  line(ellipse(130, 36, 106, 24), '#F6E2A4', 4, 'stroke-dasharray="10 12" opacity=".7"') +
  star(28, 44, 20) +
  star(98, 16, 25) +
  star(176, 18, 21) +
  star(236, 46, 18);

export const results = [
  picture('ribbon-won', 606, 158, () => ribbon(68, 12, 470, 110)),
  picture('ribbon-lost', 606, 158, () => ribbon(68, 12, 470, 110, ['#8C97B8', '#626D92', '#C3CBE0'])),
  picture('laurel-left', 84, 226, () => at(26, 28, 0.73, laurel())),
  picture('laurel-right', 84, 226, () => `<g transform="translate(84 0) scale(-1 1)">${at(26, 28, 0.73, laurel())}</g>`),
  picture('hero-lost', 360, 420, () => shadow(180, 396, 130, 22) + at(176, 392, 1.6, acornHero({ dizzy: true }), 4)),
  picture('boss-cup', 400, 400, () => shadow(200, 346, 96, 18) + at(200, 214, 2.5, icons.trophy()) + at(200, 190, 0.84, icons.skull())),
  picture('stars-lost', 264, 76, stars),
  monthCard,
];
