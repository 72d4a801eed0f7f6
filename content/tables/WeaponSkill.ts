import { bundle, every, teach } from './cards/changes';
import { int, picture, table, text } from './columns';
import { agrees } from './descriptions';
import { must } from './rules';

export const stars = [0, 1, 2, 3, 4, 5];
/** Row of a weapon's skill. Its `SkillEntry` row has the same id. */
export const weaponSkill = (weapon: number): number => 910000 + 10 * weapon;
/** Row of a weapon's bonus at this star. */
export const weaponStar = (weapon: number, star: number): number => weaponSkill(weapon) + 1 + star;
/** Damage bonus for owning the weapon, 1/10000. */
export const weaponBonus = (star: number): number => 200 + 150 * star;

const weapons = [
  { weapon: 1, icon: 'strike_spin', text: '每冲击4次，使出一次回旋击', changes: [every(4, 6001011, 6001013)] },
  { weapon: 2, icon: 'thunder_bolt', text: '自动射出雷羽箭；每射6次勇气弹，追加一箭', changes: [teach(3009), every(6, 1001011, 3009011)] },
  { weapon: 3, icon: 'ice_wand', text: '定时放出霜光；每射12次勇气弹，追加一道', changes: [teach(4009), every(12, 1001011, 4009011)] },
];

export const weaponChanges = weapons.flatMap(({ weapon, changes }) => bundle(weaponSkill(weapon), changes));

/**
 * One row for each weapon skill or star effect.
 */
export const WeaponSkill = table(
  'WeaponSkill',
  {
    Id: int,
    Desc: text,
    /** Picture name under /img/skill/icon/; empty = the id. */
    Icon: picture('skill/icon/'),
  },
  weapons.flatMap(({ weapon, icon, text }) => [
    { Id: weaponSkill(weapon), Desc: text, Icon: icon },
    ...stars.map((star) => ({ Id: weaponStar(weapon, star), Desc: `所有伤害提高${weaponBonus(star) / 100}%`, Icon: icon })),
  ]),
);

must(WeaponSkill, 'Desc', 'the numbers that its entries have', ({ Id, Desc }) => agrees(Desc, [Id]));
