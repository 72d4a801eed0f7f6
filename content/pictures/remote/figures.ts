// Portraits of heroes, companions and monsters for lists.
import type { Picture } from '../../../tools/pictures/picture';
import { shadowKing, trialGuard } from '../drawing/bosses';
import { companions } from '../drawing/companions';
import { at, box, ellipse, fill, ink, shadow } from '../drawing/core';
import { flameLizard, iceBeard, lavaToad, mistSpider, snowyWarden, woodWarden } from '../drawing/elites';
import { acornHero, bellHero, kettleHero, lanternHero, pumpkinHero } from '../drawing/heroes';
import { minors } from '../drawing/minors';
import {
  emberEye,
  forestSpirit,
  frostFang,
  mireQueen,
  mushroomElder,
  rockCrab,
  sandColossus,
  thornBoar,
  toadKing,
} from '../drawing/monsters';
import { picture } from '../drawing/picture';
import { coreSigns, pets } from '../ui/items';
import { skillPicture } from './skills';

const heroes = [
  { id: 300, draw: acornHero, ground: ['#FFE3A8', '#FFF3DA'] },
  { id: 301, draw: bellHero, ground: ['#C9E8B4', '#E9F7D8'] },
  { id: 302, draw: kettleHero, ground: ['#A9D4F5', '#D8EEFF'] },
  { id: 500, draw: pumpkinHero, ground: ['#B9DDF2', '#E0F2FC'] },
  { id: 600, draw: lanternHero, ground: ['#D6C3F5', '#EFE4FF'] },
] as const;

/** Player portraits: the hero's face, without a frame. */
export const heads: Picture[] = heroes.map(({ id, draw, ground: [edge, middle] }) =>
  picture(String(id), 100, 100, () => fill(box(0, 0, 100, 100), edge) + fill(ellipse(50, 50, 42), middle) + at(50, 122, 0.75, draw())),
);

export const heroIcons: Picture[] = heroes.map(({ id, draw }) =>
  picture(String(id), 200, 200, () => shadow(100, 186, 52, 12) + at(100, 184, 0.72, draw())),
);

export const companionIcons: Picture[] = [
  ...pets.map(({ icon, draw, x }) => picture(icon, 120, 120, () => at(60 + 0.7 * x, 98, 0.7, draw()))),
  // Cores without a figure show their sign.
  ...Object.entries(coreSigns).map(([id, look]) => {
    const draw = companions[Number(id)];
    return draw ? picture(id, 120, 120, () => at(54.5, 97, 0.535, draw())) : skillPicture(id, look, 120);
  }),
];

/** Size of each monster in a picture of 200 x 200, and distance from its lower edge. */
const monsters: Record<number, { draw: () => string; scale: number; lift?: number }> = {
  ...minors,
  200: { draw: toadKing, scale: 0.9 },
  201: { draw: thornBoar, scale: 0.8 },
  202: { draw: mushroomElder, scale: 0.8 },
  203: { draw: rockCrab, scale: 0.64, lift: 20 },
  204: { draw: iceBeard, scale: 0.75 },
  205: { draw: flameLizard, scale: 0.79 },
  206: { draw: mistSpider, scale: 0.8, lift: 10 },
  207: { draw: woodWarden, scale: 0.74 },
  208: { draw: snowyWarden, scale: 0.74 },
  209: { draw: lavaToad, scale: 0.9 },
  300: { draw: forestSpirit, scale: 0.42 },
  301: { draw: mireQueen, scale: 0.46 },
  302: { draw: sandColossus, scale: 0.43, lift: 10 },
  303: { draw: frostFang, scale: 0.45 },
  304: { draw: emberEye, scale: 0.43 },
  305: { draw: shadowKing, scale: 0.43 },
  900: { draw: trialGuard, scale: 0.41 },
};

const monsterPictures = (suffix: string, change: (drawn: string) => string) =>
  Object.entries(monsters).map(([id, { draw, scale, lift = 0 }]) =>
    picture(`${id}${suffix}`, 200, 200, () => change(at(100, 180 - lift, scale, draw()))),
  );

/** Replaces every colour with ink, for monsters that the player has not met yet. */
const silhouette = (drawn: string): string => drawn.replace(/(fill|stroke)="(#[0-9A-Fa-f]{3,6})"/g, `$1="${ink}"`);

export const monsterIcons: Picture[] = [...monsterPictures('', (drawn) => drawn), ...monsterPictures('_mask', silhouette)];
