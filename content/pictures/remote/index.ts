import type { Picture } from '../../../tools/pictures/picture';
import { picture } from '../drawing/picture';
import { places, scene } from '../drawing/places';
import { coreSigns } from '../ui/items';
import { functionIcons, homeButtons, jumpIcons, offers } from './entrances';
import { companionIcons, heads, heroIcons, monsterIcons } from './figures';
import { battlePictures, boardPictures, buffIcons, eventIcons, fieldItems, flagPictures, shots, talentIcons } from './signs';
import { skillPicture, skillPictures } from './skills';

/** For pictures that screens fit into a frame: most screens have more pixels than the 750 units they are designed with. */
const sharp = (pictures: Picture[]): Picture[] => pictures.map((p) => ({ scale: 1.5, ...p }));

/** Pictures that are loaded one by one, by their folder under /img/. */
export const remotePictures: Record<string, Picture[]> = {
  chapter: sharp(places.map((place, i) => picture(`chapter_${i + 1}`, 560, 420, () => scene(place)))),
  head: sharp(heads),
  'hero/icon': sharp(heroIcons),
  'pet/icon': sharp(companionIcons),
  'monsters/library': sharp(monsterIcons),
  act: offers,
  entrance: [...homeButtons, ...sharp(functionIcons)],
  jump: sharp(jumpIcons),
  'skill/icon': sharp([...skillPictures, ...Object.entries(coreSigns).map(([id, look]) => skillPicture(id, look))]),
  eventIcon: eventIcons,
  gameItem: fieldItems,
  bullet: shots,
  game: battlePictures,
  buffIcon: buffIcons,
  talent: sharp(talentIcons),
  flag: sharp(flagPictures),
  camp: sharp(boardPictures),
};
