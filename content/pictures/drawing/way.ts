import type { Picture } from '../../../tools/pictures/picture';
import { at, type Colour, text } from './core';
import { entranceDisc } from './parts';
import { picture } from './picture';

/** Icon of a button that opens another screen: 104 wide, with its name below. */
export const way = (name: string, label: string, draw: () => string, colour: Colour = 'frame'): Picture =>
  picture(name, 104, 112, () => at(52, 50, 1, entranceDisc(0, 0, colour) + at(0, -4, 0.62, draw()) + text(0, 52, label, { size: 24 })));
