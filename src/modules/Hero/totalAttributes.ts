import { AttributeSums } from '../../../content/attributeSums';
import { E_BaseAttributeType as Type } from '../../../content/enums';
import { Cfg, fm, log } from '../../framework';
import { SLOTS } from '../Equip/sockets';

const LEAST_LIFE = 300;

/**
 * Sums up the player's attributes from the client's data, for testers. Battles use the server's sum, which also counts
 * the second talents, attack talents, what other heroes add, and the bonus for a whole set of equipment.
 */
export function calcTotalAttributes() {
  const { equipCtrl, heroCtrl, petCtrl, coreCtrl, umbrixCtrl } = fm;
  const sums = new AttributeSums();
  const addEntry = (id = 0): void => {
    if (id) sums.addEntry(id, Cfg.get('SkillEntry', id));
  };

  for (const { Atk, EquipUlid } of equipCtrl.partInfo.values()) {
    sums.add(Type.Atk, Atk);
    const piece = equipCtrl.getEquipInfo(EquipUlid);
    sums.add(Type.Atk, piece?.Atk);
    for (const attr of piece?.ExtraAttr ?? []) sums.add(attr.Type, attr.Value);
  }
  const hero = heroCtrl.getHeroInfo(heroCtrl.useHeroId);
  sums.add(Type.Atk, hero?.Atk);
  sums.add(Type.HP, hero?.Hp);
  addEntry(hero?.HeroSkill?.SkillEntry[0]?.SkillList[hero.Star]);
  for (const { Level, Big, ExtraAttr } of Cfg.allArr('Talent')) if (Level <= heroCtrl.talentLv && !Big) sums.addPairs(ExtraAttr);
  for (const { Star, ExtraAttr } of petCtrl.petMap.values()) if (Star > -1) for (const attr of ExtraAttr) sums.add(attr.Type, attr.Value);
  for (const skill of petCtrl.wearSkills) {
    const level = skill ? petCtrl.getPetSkillLv(skill) : -1;
    if (level > -1) addEntry(Cfg.get('PetSkill', skill)?.SkillEntry[level]);
  }
  for (const { CoreId, Level } of coreCtrl.coreMap.values())
    for (const id of Cfg.get('CoreBase', CoreId)?.CoreEntryId ?? []) {
      const entry = Cfg.get('CoreEntry', id);
      // Entries of cores are listed as entries, even if they raise an attribute.
      if (entry && Level >= entry.UnlockLevel) sums.skills.push(...entry.SkillEntryId.filter((skill) => skill));
    }
  for (const ulid of SLOTS.flatMap((slot) => equipCtrl.getEquipGems(slot))) {
    const gem = equipCtrl.getGemInfo(ulid);
    for (const id of (gem && Cfg.get('RuneEntry', gem.RuneEntryId)?.SkillEntryId) ?? []) {
      log('佩戴中的宝石词条, eId:', id);
      addEntry(id);
    }
  }
  sums.add(Type.ImpactDmgCF, umbrixCtrl.totalImpactDmg);
  if (!sums.sum(Type.HP)) sums.add(Type.HP, LEAST_LIFE);

  return { ...sums.battleValues((value) => value), AS: sums.sum(Type.ASCF), CDCF: 1 + sums.sum(Type.CDCF), SkillList: sums.skills };
}
