import type { Picture } from '../../../tools/pictures/picture';
import { picture, sharp } from '../drawing/picture';
import { places, scenes } from '../drawing/places';
import { coreSigns } from '../ui/items';
import { boardPictures } from './camp';
import { functionIcons, homeButtons, jumpIcons, offers } from './entrances';
import { companionIcons, heads, heroIcons, monsterIcons } from './figures';
import { arenas, dragonBodies, heroGrounds, screenTiles, skillBanners } from './grounds';
import { battlePictures, buffIcons, eventIcons, fieldItems, flagPictures, shots, talentIcons } from './signs';
import { skillPicture, skillPictures } from './skills';

/** Pictures that are loaded one by one, by folder. */
export const remotePictures: Record<string, Picture[]> = {
  'img/chapter': sharp(
    places.flatMap((place, i) => scenes(place).map((draw, time) => picture(`chapter_${i + 1}_${time + 1}`, 560, 420, draw))),
  ),
  'img/head': sharp(heads),
  'img/hero/icon': sharp(heroIcons),
  'img/pet/icon': sharp(companionIcons),
  'img/monsters/library': sharp(monsterIcons),
  'img/act': offers,
  'img/entrance': [...homeButtons, ...sharp(functionIcons)],
  'img/jump': sharp(jumpIcons),
  'img/skill/icon': sharp([...skillPictures, ...Object.entries(coreSigns).map(([id, look]) => skillPicture(id, look))]),
  'img/eventIcon': eventIcons,
  'img/gameItem': fieldItems,
  'img/bullet': shots,
  'img/game': battlePictures,
  'img/buffIcon': buffIcons,
  'img/talent': sharp(talentIcons),
  'img/flag': sharp(flagPictures),
  'img/camp': sharp(boardPictures),
  'img/hero/bg': heroGrounds,
  'img/arena': arenas,
  'img/hero/skillIcon': sharp(skillBanners),
  'img/snakeBody': dragonBodies,
  nopack: screenTiles,
};
