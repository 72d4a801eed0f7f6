import type { Picture } from '../../../tools/pictures/picture';
import { items } from './items';
import { pieces } from './pieces';
import { skins } from './skins';

/** Most screens have more pixels than the 750 units they are designed with. */
const sharp = (pictures: Picture[]): Picture[] => pictures.map((picture) => ({ scale: 1.5, ...picture }));

/** The pictures of each UI package. Every package can use those of Common. */
export const uiPictures: Record<string, Picture[]> = {
  Common: sharp([...skins, ...pieces, ...items]),
};
