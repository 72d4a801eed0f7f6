import { WHOLE } from '../../content/units';
import { attributes, type Fighter, gemsWorn, starOf } from './attributes';
import { plain } from './plain';
import { find } from './tables';

export interface Power {
  Power: number;
  ATK: number;
  HP: number;
}

/**
 * True for bonuses in 1/10000. Bonuses to attack and life are excluded, since ATK and HP contain them; cooldowns too,
 * since lower is better.
 */
const isBonus = (name: string): boolean => /(Rate|CF|Dmg)$/.test(name) && !/^(A|H|.*CD)CF$/.test(name);

/** Combat power, attack and life, as screens show them. Everything that helps in battles raises the power. */
export function power(fighter: Fighter): Power {
  const p = plain(fighter);
  const all = attributes(p);
  const { ATK, HP, PhyAtk, FireAtk, IceAtk, LightAtk, WindAtk, DarkAtk, CoreList } = all;
  const elements = (PhyAtk + FireAtk + IceAtk + LightAtk + WindAtk + DarkAtk) / 6;
  const bonuses = Object.entries(all).map(([name, value]) => (isBonus(name) ? Number(value) / WHOLE : 0));
  const companions = CoreList.map(({ Level }) => Level);
  const gems = gemsWorn(p).map((id) => find('Rune', p.gems[id]?.conf ?? 0)?.Quality ?? 0);
  const skills = (p.petSkills[p.petPreset - 1] ?? []).filter((skill) => skill).map((skill) => 3 + starOf(p, skill));
  const more = 1 + total(bonuses) / 5 + total([...companions, ...gems, ...skills]) / 200;
  return { Power: Math.floor((ATK + elements + HP / 10) * more), ATK, HP };
}

const total = (numbers: number[]): number => numbers.reduce((sum, n) => sum + n, 0);
