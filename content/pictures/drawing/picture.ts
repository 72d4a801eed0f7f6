import type { Picture } from '../../../tools/pictures/picture';
import { drawing } from './core';

type Extras = Pick<Picture, 'slice' | 'tile' | 'scale'>;

/** A picture drawn from its upper left corner. */
export const picture = (name: string, width: number, height: number, draw: () => string, extras: Extras = {}): Picture => ({
  name,
  width,
  height,
  svg: drawing(0, 0, width, height, draw),
  ...extras,
});

/** A square picture of something drawn around 0,0; `box` is the size of the square that it was drawn in. */
export const icon = (name: string, size: number, draw: () => string, box = 108): Picture => ({
  name,
  width: size,
  height: size,
  svg: drawing(-box / 2, -box / 2, box, box, draw),
});
