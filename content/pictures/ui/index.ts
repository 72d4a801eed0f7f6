import type { Picture } from '../../../tools/pictures/picture';
import { items } from './items';
import { pieces } from './pieces';
import { skins } from './skins';

/** What screens are made of. The build puts each picture into the package that uses it, or into Common when several do. */
export const parts: Picture[] = [...skins, ...pieces];

/** What code asks for by name: always in that package. */
export const fixed: Record<string, Picture[]> = {
  Common: items,
};
