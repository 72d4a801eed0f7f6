import { attributes, commonPicture, int, pairs, ref, refs, server, table, text } from './columns';
import { weaponFigure } from './Effect';
import { must, rowsOf } from './rules';
import { stars, weaponBonus, weaponSkill, weaponStar } from './WeaponSkill';

/**
 * One row for each Umbrix weapon.
 *
 * - row 1 serves for players whose weapon has no row; `DefaultUmbrixId` of GlobalConfig is worn by default
 */
export const UmbrixCore = table(
  'UmbrixCore',
  {
    Id: int,
    Name: text,
    /** 1 to 7. */
    Quality: ref('Quality'),
    /** Picture name in the UI package "Common"; empty = the id. */
    Icon: commonPicture,
    /** Effect row. */
    Spine: ref('Effect'),
    /** WeaponSkill row; 0 = none. */
    SkillEntry: ref('WeaponSkill'),
    /** WeaponSkill rows by star, from star 0. */
    EntryList: refs('WeaponSkill'),
    /** CoreBase row of the weapon's cards in battle. */
    WeaponTarget: ref('CoreBase'),
    /** One pair [attribute id, value] per star, from star 0. */
    ExtraAttr: server(attributes),
    /** One pair [item id, count] per star; activation and the first star share the first. */
    Consume: server(pairs('Item')),
    /** Item that may pay instead. */
    ReplaceItem: server(ref('Item')),
  },
  [
    { Id: 1, Name: '翼剑', Quality: 3, WeaponTarget: 60001 },
    { Id: 2, Name: '雷鸣弓', Quality: 4, WeaponTarget: 30009 },
    { Id: 3, Name: '霜冠杖', Quality: 5, WeaponTarget: 40009 },
  ].map((weapon) => ({
    ...weapon,
    Spine: weaponFigure(weapon.Id),
    Icon: `weapon_${weapon.Id}`,
    SkillEntry: weaponSkill(weapon.Id),
    EntryList: stars.map((star) => weaponStar(weapon.Id, star)),
    ExtraAttr: stars.map((star) => [7, weaponBonus(star)]),
    Consume: [1, 3, 5, 8, 12].map((copies) => [700 + weapon.Id, copies]),
    ReplaceItem: 18,
  })),
);

const sold = (): number[][] => [...rowsOf('LoongShop'), ...rowsOf('CampShop')].flatMap(({ Reward }) => Reward);
// Each weapon is sold only once.
must(UmbrixCore, 'Consume', 'an activation that a bought weapon pays for', ({ Consume: [[item = 0, copies = 0] = []] }) =>
  sold().every(([id, count = 0]) => id !== item || count >= copies),
);
