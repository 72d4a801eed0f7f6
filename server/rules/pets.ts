import { E_GlobalConfigKey } from '../../content/vocabulary';
import type { SCPetInfo } from '../../src/auto/messages';
import {
  attributeList,
  count,
  find,
  int,
  itemList,
  type Player,
  petAttributes,
  Reason,
  Refusal,
  type Row,
  type Rules,
  replaced,
  row,
  rows,
  setting,
  spend,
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
    const [item = 0, amount = 0] = pet.Consume[star + 1] ?? [];
    if (!item) throw new Refusal('CONF_NOT_FOUND');
    spend(p, [[UseReplace === replaced ? pet.ReplaceItem : item, amount]], Reason.PetStarUp);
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
    // A skill works once.
    slots.forEach((skill, i) => {
      if (skill === PetSkillId) slots[i] = 0;
    });
    if (IsWear) slots[slot] = PetSkillId;
  },

  'pet.change'(p, { TakeWear }) {
    p.petPreset = int(TakeWear, 1, p.petSkills.length);
  },
} satisfies Rules;

function owned(p: Player, { Id }: Row<'Pet'>): number {
  if (p.pets[Id] === undefined) throw new Refusal('PET_UNLOCK');
  return Id;
}

function info(p: Player, { Id, PetSkill, Consume, ReplaceItem }: Row<'Pet'>): SCPetInfo {
  const Star = p.pets[Id] ?? -1;
  const skill = find('PetSkill', PetSkill)?.SkillEntry[Math.max(0, Star)];
  return {
    ConfId: Id,
    PetSkill,
    SkillEntry: skill ? [skill] : [],
    ExtraAttr: attributeList(petAttributes(Id, Math.max(0, Star))),
    Consume: itemList(Consume.slice(Star + 1, Star + 2)),
    Star,
    IsWear: p.pet === Id ? 1 : 0,
    ReplaceItem,
  };
}
