import type { Picture } from '../../tools/pictures/picture';
import { picture } from '../pictures/drawing/picture';
import { battleGround, places } from '../pictures/drawing/places';

/** Tiles are shown 1.4 times as large, and one lies 1000 above the other. */
const PITCH = 1000 / 1.4;

/** Two pieces that fit together in any order. */
const ground = (key: string, name: string, height = Math.ceil(PITCH), width = 768): Picture[] => {
  const place = places.find((one) => one.name === name);
  if (!place) throw new Error(`there is no land "${name}"`);
  const zoom = height / PITCH;
  return [1, 2].map((number) =>
    picture(`bg_scene_${key}_${number}`, width, height, () => {
      const drawn = battleGround(place, width / zoom, PITCH, key.charCodeAt(0) * 100 + number);
      // A little too large: where the last row were not full, a line would run across the field.
      return `<g transform="scale(${(zoom * 1.001).toFixed(5)})">${drawn}</g>`;
    }),
  );
};

export const grounds: Record<string, Picture[]> = {
  'bgImg/1': ground('1', 'forest'),
  // Of the second way to fight, which shows it as large as it is. A wide window shows the whole of the trees.
  'bgImg/2': ground('2', 'forest', 800, 1000),
  'bgImg/3': ground('3', 'swamp'),
  'bgImg/4': ground('4', 'swamp'),
  'bgImg/5': ground('5', 'desert'),
  'bgImg/6': ground('6', 'snow'),
  'bgImg/7': ground('7', 'volcano'),
  'bgImg/endless': ground('endless', 'forest'),
};
