import type { Picture } from '../../../tools/pictures/picture';
import { drawing } from './core';

type Extras = Pick<Picture, 'slice' | 'tile' | 'scale'>;

/** A picture whose drawing begins at its upper left corner. */
export const picture = (name: string, width: number, height: number, draw: () => string, extras: Extras = {}): Picture => ({
  name,
  width,
  height,
  svg: drawing(0, 0, width, height, draw),
  ...extras,
});

/** A square picture whose drawing is centred on 0,0. `box` is the width of the drawing. */
export const icon = (name: string, size: number, draw: () => string, box = 108): Picture => ({
  name,
  width: size,
  height: size,
  svg: drawing(-box / 2, -box / 2, box, box, draw),
});

/** Renders pictures in a higher resolution, because most screens have more pixels than the design width of 750. */
export const sharp = (pictures: readonly Picture[]): Picture[] => pictures.map((picture) => ({ scale: 1.5, ...picture }));
