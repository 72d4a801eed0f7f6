import type { Picture } from '../../tools/pictures/picture';
import { picture } from '../pictures/drawing/picture';
import { battleGround, places } from '../pictures/drawing/places';

/** Height of a tile as drawn. The game shows tiles 1.4 times as large, 1000 apart. */
const PITCH = 1000 / 1.4;

/** Two pictures that fit together in any order. */
const ground = (key: string, name: string, height = Math.ceil(PITCH), width = 768): Picture[] => {
  const place = places.find((one) => one.name === name);
  if (!place) throw new Error(`there is no land "${name}"`);
  const zoom = height / PITCH;
  return [1, 2].map((number) =>
    picture(`bg_scene_${key}_${number}`, width, height, () => {
      const drawn = battleGround(place, width / zoom, PITCH, key.charCodeAt(0) * 100 + number);
      // Slightly too large, because a half-filled last row of pixels would be visible as a line across the field.
      return `<g transform="scale(${(zoom * 1.001).toFixed(5)})">${drawn}</g>`;
    }),
  );
};

export const grounds: Record<string, Picture[]> = {
  'bgImg/1': ground('1', 'forest'),
  // The ground of the second battle mode, shown in its drawn size. Wide windows show all of the trees at the sides.
  'bgImg/2': ground('2', 'forest', 800, 1000),
  'bgImg/3': ground('3', 'swamp'),
  'bgImg/4': ground('4', 'swamp'),
  'bgImg/5': ground('5', 'desert'),
  'bgImg/6': ground('6', 'snow'),
  'bgImg/7': ground('7', 'volcano'),
  'bgImg/endless': ground('endless', 'forest'),
};
