import { E_GlobalConfigKey } from '../../content/vocabulary';
import type { SCPetInfo } from '../../src/auto/messages';
import {
  attributeList,
  canPay,
  count,
  find,
  int,
  itemList,
  type Pairs,
  type Player,
  payStar,
  petAttributes,
  Red,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  setting,
  Task,
  varyStars,
} from '../core';

export const grown = (p: Player): void => varyStars(p.pets, p.pet);

export const routes = {
  'pet.page': (p) => ({ PetList: rows('Pet').map((pet) => info(p, pet)) }),

  'pet.star.up'(p, { Confid, UseReplace }) {
    const pet = row('Pet', Confid);
    const star = p.pets[pet.Id] ?? -1;
    if (star >= setting(E_GlobalConfigKey.PetMaxStar)) throw new Refusal('Max_Star');
    payStar(p, pet, star + 1, UseReplace);
    p.pets[pet.Id] = star + 1;
    count(p, Task.UpgradeSkill);
    return info(p, pet);
  },

  'pet.wear.pet'(p, { Confid, IsWear }) {
    const pet = owned(p, row('Pet', Confid));
    if (IsWear) p.pet = pet;
    else if (p.pet === pet) p.pet = 0;
  },

  'pet.wear.skill'(p, { PetSkillId, IsWear, SlotIdx }) {
    const slots = p.petSkills[p.petPreset - 1] ?? [];
    const slot = int(SlotIdx, 1, slots.length) - 1;
    const pet = rows('Pet').find(({ PetSkill }) => PetSkill && PetSkill === PetSkillId);
    if (!pet) throw new Refusal('CONF_NOT_FOUND');
    owned(p, pet);
    // A skill can be in one slot only.
    slots.forEach((skill, i) => {
      if (skill === PetSkillId) slots[i] = 0;
    });
    if (IsWear) slots[slot] = PetSkillId;
  },

  'pet.change'(p, { TakeWear }) {
    p.petPreset = int(TakeWear, 1, p.petSkills.length);
  },
} satisfies Rules;

export const reds = {
  // The dot leaves out the default pet, which everybody owns.
  [Red.PetUpgrade]: (p: Player) =>
    rows('Pet').some((pet) => pet.Id !== setting(E_GlobalConfigKey.DefaultPetId) && canPay(p, nextPrice(p, pet))),
};

const nextPrice = (p: Player, { Id, Consume }: Row<'Pet'>): Pairs => {
  const next = (p.pets[Id] ?? -1) + 1;
  return Consume.slice(next, next + 1);
};

function owned(p: Player, { Id }: Row<'Pet'>): number {
  if (p.pets[Id] === undefined) throw new Refusal('PET_UNLOCK');
  return Id;
}

function info(p: Player, pet: Row<'Pet'>): SCPetInfo {
  const { Id, PetSkill, ReplaceItem } = pet;
  const Star = p.pets[Id] ?? -1;
  const skill = find('PetSkill', PetSkill)?.SkillEntry[Math.max(0, Star)];
  return {
    ConfId: Id,
    PetSkill,
    SkillEntry: skill ? [skill] : [],
    ExtraAttr: attributeList(petAttributes(Id, Math.max(0, Star))),
    Consume: itemList(nextPrice(p, pet)),
    Star,
    IsWear: p.pet === Id ? 1 : 0,
    ReplaceItem,
  };
}
