// The result of a battle: ribbons, laurel, a cup.
import { at, shadow } from '../drawing/core';
import { icons } from '../drawing/icons';
import { ribbon } from '../drawing/parts';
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

export const results = [
  picture('ribbon-won', 606, 158, () => ribbon(68, 12, 470, 110)),
  picture('ribbon-lost', 606, 158, () => ribbon(68, 12, 470, 110, ['#8C97B8', '#626D92', '#C3CBE0'])),
  picture('laurel-left', 84, 226, () => at(26, 28, 0.73, laurel())),
  picture('laurel-right', 84, 226, () => `<g transform="translate(84 0) scale(-1 1)">${at(26, 28, 0.73, laurel())}</g>`),
  picture('boss-cup', 400, 400, () => shadow(200, 346, 96, 18) + at(200, 214, 2.5, icons.trophy()) + at(200, 190, 0.84, icons.skull())),
  monthCard,
];
