import { AttributeSums } from '../../content/attributeSums';
import { E_BaseAttributeType as Type } from '../../content/enums';
import { WHOLE } from '../../content/units';
import { E_GlobalConfigKey, HERO_CORE } from '../../content/vocabulary';
import type { PlayerAttr, UserCoreInfo } from '../../src/auto/messages';
import { setLevel, tierOf, worn } from './gear';
import type { Pairs, Player } from './Player';
import { plain } from './plain';
import { find, type Row, row, rows, setting } from './tables';

/** Fields of the record that attributes and combat power depend on. Power is calculated again only when one of them changes. */
export const fighterFields = [
  'atkTalents',
  'cores',
  'equips',
  'gems',
  'hero',
  'heroes',
  'maxStage',
  'petPreset',
  'petSkills',
  'pets',
  'preset',
  'slots',
  'talent',
  'talent2',
  'team',
  'ultimatesOff',
  'weapon',
  'weapons',
] as const;
export type Fighter = Pick<Player, (typeof fighterFields)[number]>;

/** Fewest cores in a battle, since it runs out of cards with fewer. Missing ones are lent at level 1. */
const fewestCores = 4;

/** Attack by element, in the order in which screens show them. */
export const elementAttacks: readonly number[] = [Type.PhyAtk, Type.FireAtk, Type.IceAtk, Type.LightingAtk, Type.WindAtk, Type.DarkAtk];

// Rows are looked up with `find`, not `row`: a saved character may have things whose rows were deleted since.

/** A hero's attack and life. */
export function heroValues(id: number, { level, star }: Player['heroes'][number] = { level: 1, star: 0 }): { Atk: number; Hp: number } {
  const hero = find('HeroBase', id);
  const levels = find('HeroLevelUp', level);
  const stars = find('HeroStarUp', star);
  const grown = (value = 0, factor = WHOLE, bonus = 0) => Math.floor(((value * factor) / WHOLE) * (1 + bonus / WHOLE));
  return { Atk: grown(hero?.Atk, levels?.AtkCF, stars?.AtkCF), Hp: grown(hero?.Hp, levels?.HPCF, stars?.HPCF) };
}

/** The cores taken into battle. */
function battleCores(p: Fighter): UserCoreInfo[] {
  const cores = p.team.map((id) => ({ CoreBaseId: id, Level: p.cores[id] ?? 1 }));
  for (const { Id } of rows('CoreBase')) {
    if (cores.length >= fewestCores) break;
    if (Id % 10000 === 1 && Id !== HERO_CORE && !p.team.includes(Id)) cores.push({ CoreBaseId: Id, Level: 1 });
  }
  return cores;
}

/** Hero entries unlocked by level: those of the hero in use, and those of other owned heroes that help all. */
const heroEntries = (p: Fighter): Row<'HeroEntry'>[] =>
  Object.entries(p.heroes).flatMap(([id, { level }]) =>
    (find('HeroBase', Number(id))?.HeroEntry ?? [])
      .map((entry) => row('HeroEntry', entry))
      .filter((entry) => entry.UnlockLevel <= level && (entry.Target === 2 || Number(id) === p.hero)),
  );

/** The attack talent stage that the player's won stages unlock. */
export const atkTalentStage = ({ maxStage }: Fighter): Row<'AtkTalentStage'> =>
  rows('AtkTalentStage').findLast(({ Stage }) => Stage <= maxStage) ?? row('AtkTalentStage', 1);

/** Attributes that an owned pet adds. */
export function petAttributes(id: number, star: number): Pairs {
  const pet = find('Pet', id);
  return [pet?.ExtraAttr0, pet?.ExtraAttr1, pet?.ExtraAttr2, pet?.ExtraAttr3, pet?.ExtraAttr4, pet?.ExtraAttr5][star] ?? [];
}

/** Attributes that an owned weapon adds. */
export const weaponAttributes = (id: number, star: number): Pairs => find('UmbrixCore', id)?.ExtraAttr.slice(star, star + 1) ?? [];

/** Star of the pet that has this skill, which is also the skill's level; −1 if the pet is not owned. */
export const starOf = (p: Fighter, skill: number): number => p.pets[rows('Pet').find(({ PetSkill }) => PetSkill === skill)?.Id ?? 0] ?? -1;

/** Ids of the gems in the preset in use. */
export const gemsWorn = (p: Fighter): string[] => p.slots.flatMap(({ gems }) => gems[p.preset - 1]?.filter((id) => id) ?? []);

/** Ids of all skill entries that the player's things bring into battle. */
function skillEntries(p: Fighter, weapon: number, cores: UserCoreInfo[]): number[] {
  const heroSkill = find('HeroSkill', p.hero)?.SkillEntry[p.heroes[p.hero]?.star ?? 0] ?? 0;
  const petSkills = (p.petSkills[p.petPreset - 1] ?? []).map((skill) => find('PetSkill', skill)?.SkillEntry[starOf(p, skill)] ?? 0);
  const fromCores = cores.flatMap(({ CoreBaseId, Level }) =>
    (find('CoreBase', CoreBaseId)?.CoreEntryId ?? []).flatMap((id) => {
      const entry = row('CoreEntry', id);
      return entry.UnlockLevel <= Level ? entry.SkillEntryId : [];
    }),
  );
  const fromGems = gemsWorn(p).flatMap((id) => find('RuneEntry', p.gems[id]?.entry ?? 0)?.SkillEntryId ?? []);
  const ultimates = Object.keys(p.heroes)
    .map(Number)
    .flatMap((id) => (p.ultimatesOff.includes(id) ? [] : (find('HeroBase', id)?.HeroCore ?? [])));
  return [heroSkill, ...ultimates, ...petSkills, ...fromCores, ...fromGems, find('UmbrixCore', weapon)?.SkillEntry ?? 0];
}

/** The player's battle attributes. */
export function attributes(fighter: Fighter): PlayerAttr {
  const p = plain(fighter);
  const sums = new AttributeSums();
  const values = heroValues(p.hero, p.heroes[p.hero]);
  const cores = battleCores(p);
  // Without a weapon the default weapon counts.
  const weapon = p.weapon || setting(E_GlobalConfigKey.DefaultUmbrixId);
  const set = setLevel(p);
  sums.add(Type.Atk, values.Atk);
  sums.add(Type.HP, values.Hp);
  for (const piece of worn(p)) sums.add(Type.Atk, piece.Atk);
  for (const slot of p.slots) sums.add(Type.Atk, find('EquipEnhance', slot.level)?.Atk);
  for (const level of Object.values(p.cores)) sums.add(Type.CritDmgCF, find('CoreLevel', level)?.CritDmgInc);
  for (const slot of p.slots) sums.addPairs(p.equips[slot.equip]?.attr ?? []);
  sums.addPairs(tierOf(set.MinS, set.MinQ)?.SetAttr ?? []);
  for (const talent of rows('Talent')) if (talent.Level <= p.talent && !talent.Big) sums.addPairs(talent.ExtraAttr);
  for (const talent of rows('Talent2')) if (talent.Level <= p.talent2) sums.addPairs(talent.ExtraAttr);
  const { Value } = atkTalentStage(p);
  for (const type of elementAttacks) sums.add(type, Value + (find('AtkTalent', p.atkTalents[type] ?? 0)?.Atk ?? 0));
  for (const entry of heroEntries(p)) sums.addPairs(entry.ExtraAttr);
  for (const [id, star] of Object.entries(p.pets)) sums.addPairs(petAttributes(Number(id), star));
  for (const [id, star] of Object.entries(p.weapons)) sums.addPairs(weaponAttributes(Number(id), star));
  for (const id of skillEntries(p, weapon, cores)) sums.addEntry(id, find('SkillEntry', id));

  return {
    A: sums.sum(Type.Atk),
    ACF: sums.sum(Type.AtkCF),
    H: sums.sum(Type.HP),
    HCF: sums.sum(Type.HPCF),
    ImpactA: sums.sum(Type.ImpactAtk),
    PhyA: sums.sum(Type.PhyAtk),
    WindA: sums.sum(Type.WindAtk),
    LightA: sums.sum(Type.LightingAtk),
    IceA: sums.sum(Type.IceAtk),
    FireA: sums.sum(Type.FireAtk),
    DarkA: sums.sum(Type.DarkAtk),
    ImpactCF: sums.sum(Type.ImpactAtkCF),
    PhyCF: sums.sum(Type.PhyAtkCF),
    WindCF: sums.sum(Type.WindAtkCF),
    LightCF: sums.sum(Type.LightingAtkCF),
    IceCF: sums.sum(Type.IceAtkCF),
    FireCF: sums.sum(Type.FireAtkCF),
    DarkCF: sums.sum(Type.DarkAtkCF),
    SkillList: sums.skills,
    WeaponTarget: find('UmbrixCore', weapon)?.WeaponTarget ?? 0,
    CoreList: cores,
    // Stands last, because adding many fields to a spread object takes eight times as long.
    ...sums.battleValues(Math.floor),
  };
}
