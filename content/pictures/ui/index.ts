import type { Picture } from '../../../tools/pictures/picture';
import { items } from './items';
import { pieces } from './pieces';
import { skins } from './skins';

/** The pictures of each UI package. Every package can use those of Common. */
export const uiPictures: Record<string, Picture[]> = {
  Common: [...skins, ...pieces, ...items],
};
