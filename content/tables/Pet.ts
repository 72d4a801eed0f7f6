import { attributes, int, pairs, picture, ref, server, table, text } from './columns';
import { petFigure } from './Effect';

/** Attack and hp that a pet gives the hero, by its stars. */
const bonus = (quality: number, star: number): number[][] => [
  [39, 100 * quality + 60 * star],
  [38, 100 * quality + 60 * star],
];

/** Copies that the activation and each star cost. */
const copies = [1, 1, 2, 3, 4, 5];
export const PET_STARS = copies.length - 1;

const pet = (id: number, name: string, quality: number, icon: string) => ({
  Id: id,
  Name: name,
  Quality: quality,
  Icon: icon,
  Spine: petFigure(id),
  PetSkill: id,
  ExtraAttr0: bonus(quality, 0),
  ExtraAttr1: bonus(quality, 1),
  ExtraAttr2: bonus(quality, 2),
  ExtraAttr3: bonus(quality, 3),
  ExtraAttr4: bonus(quality, 4),
  ExtraAttr5: bonus(quality, 5),
  Consume: copies.map((count) => [id, count]),
  ReplaceItem: 19,
});

/**
 * One row for each pet.
 */
export const Pet = table(
  'Pet',
  {
    Id: int,
    Name: text,
    /** 1 to 7. */
    Quality: ref('Quality'),
    /** Picture name under /img/pet/icon/ and /img/pet/card/; empty = the id. */
    Icon: picture('pet/icon/', true),
    /** Effect row; 0 = none. */
    Spine: ref('Effect'),
    /** Attributes at star 0, pairs [attribute id, value]. */
    ExtraAttr0: attributes,
    /** Attributes at star 1. */
    ExtraAttr1: attributes,
    /** Attributes at star 2. */
    ExtraAttr2: attributes,
    /** Attributes at star 3. */
    ExtraAttr3: attributes,
    /** Attributes at star 4. */
    ExtraAttr4: attributes,
    /** Attributes at star 5. */
    ExtraAttr5: attributes,
    /** PetSkill row; 0 = none. */
    PetSkill: server(ref('PetSkill')),
    /** One pair [item id, count] per star; the first pays for the activation. */
    Consume: server(pairs('Item')),
    /** Item that may pay instead. */
    ReplaceItem: server(ref('Item')),
  },
  [pet(201, '叶尾狐', 3, 'fox'), pet(202, '水滴豹', 4, 'seal'), pet(203, '云朵羊', 4, 'sheep'), pet(204, '糖卷蜗', 5, 'snail')],
);
