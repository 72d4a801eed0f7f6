import { int, table, text } from './columns';

export const stars = [0, 1, 2, 3, 4, 5];
/** A weapon's skill (star 0) and what its stars add; the skill's `SkillEntry` row has the same id. */
export const weaponEntry = (weapon: number, star: number): number => 910000 + 10 * weapon + star;
/** Damage that an owned weapon adds, 1/10000. */
export const weaponBonus = (star: number): number => 200 + 150 * star;

/**
 * One row for each weapon skill or star effect.
 */
export const WeaponSkill = table(
  'WeaponSkill',
  {
    Id: int,
    /** Text. */
    Desc: text,
    /** Picture name under /img/skill/icon/; empty = the id. */
    Icon: text,
  },
  [
    { weapon: 1, Icon: 'strike_wave', Desc: '每第4次冲击使出回旋击' },
    { weapon: 2, Icon: 'thunder_bolt', Desc: '自动射出雷羽箭；每第6次勇气弹追加一箭' },
    { weapon: 3, Icon: 'ice_storm', Desc: '定时放出霜光；每第12次勇气弹追加一道' },
  ].flatMap(({ weapon, Icon, Desc }) =>
    stars.map((star) => ({
      Id: weaponEntry(weapon, star),
      Desc: star ? `所有伤害提高${weaponBonus(star) / 100}%` : Desc,
      Icon,
    })),
  ),
);
