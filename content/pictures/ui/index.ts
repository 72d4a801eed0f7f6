import type { Picture } from '../../../tools/pictures/picture';
import { items } from './items';
import { pieces } from './pieces';
import { skins } from './skins';

/** The pictures that UI packages carry, by package. */
export const uiPictures: Record<string, Picture[]> = {
  Common: [...skins, ...pieces, ...items],
};
