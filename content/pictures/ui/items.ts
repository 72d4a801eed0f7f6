// Pictures of items: `Item.Icon`, or the item's id.
import type { Picture } from '../../../tools/pictures/picture';
import { icons } from '../drawing/icons';
import { icon } from '../drawing/picture';

export const items: Picture[] = [icon('gold', 84, icons.coin), icon('diamond', 84, icons.gem), icon('energy', 84, icons.bolt)];
