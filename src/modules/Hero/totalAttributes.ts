import { battleValues } from '../../../content/battleValues';
import { E_Entry } from '../../../content/entries';
import { E_BaseAttributeType as Type } from '../../../content/enums';
import { WHOLE } from '../../../content/units';
import { Cfg, fm, log } from '../../framework';
import { SLOTS } from '../Equip/sockets';

/** Types of skill entries that only raise an attribute. Their first two values are the attribute and the amount. */
const RAISES_ATTRIBUTE = [E_Entry.AddHeroStat, E_Entry.AddHeroPercent];
const LEAST_LIFE = 300;

/** Sums up the player's attributes from the client's data. Battles use the server's values; this sum is for comparison. */
export function calcTotalAttributes() {
  const { equipCtrl, heroCtrl, petCtrl, coreCtrl, umbrixCtrl } = fm;
  const sums = new Map<number, number>([[Type.CritDmgCF, 5000]]);
  const SkillList: number[] = [];

  const sum = (type: Type): number => sums.get(type) ?? 0;
  const add = (type: number, value = 0): void => void sums.set(type, (sums.get(type) ?? 0) + value);
  const addEntry = (id: number | undefined): void => {
    const entry = id ? Cfg.get('SkillEntry', id) : undefined;
    if (!id || !entry) return;
    if (RAISES_ATTRIBUTE.includes(entry.EffectType)) add(entry.EffectValue1[0] ?? 0, entry.EffectValue2[0]);
    else SkillList.push(id);
  };

  for (const { Atk, EquipUlid } of equipCtrl.partInfo.values()) {
    add(Type.Atk, Atk);
    const piece = equipCtrl.getEquipInfo(EquipUlid);
    add(Type.Atk, piece?.Atk);
    for (const attr of piece?.ExtraAttr ?? []) add(attr.Type, attr.Value);
  }
  const hero = heroCtrl.getHeroInfo(heroCtrl.useHeroId);
  add(Type.Atk, hero?.Atk);
  add(Type.HP, hero?.Hp);
  addEntry(hero?.HeroSkill?.SkillEntry[0]?.SkillList[hero.Star]);
  for (const { Level, Big, ExtraAttr } of Cfg.allArr('Talent'))
    if (Level <= heroCtrl.talentLv && !Big) for (const [type = 0, value] of ExtraAttr) add(type, value);
  for (const { Star, ExtraAttr } of petCtrl.petMap.values()) if (Star > -1) for (const attr of ExtraAttr) add(attr.Type, attr.Value);
  for (const skill of petCtrl.wearSkills) {
    const level = skill ? petCtrl.getPetSkillLv(skill) : -1;
    if (level > -1) addEntry(Cfg.get('PetSkill', skill)?.SkillEntry[level]);
  }
  for (const { CoreId, Level } of coreCtrl.coreMap.values())
    for (const id of Cfg.get('CoreBase', CoreId)?.CoreEntryId ?? []) {
      const entry = Cfg.get('CoreEntry', id);
      // Entries of cores are listed as entries, even if they raise an attribute.
      if (entry && Level >= entry.UnlockLevel) SkillList.push(...entry.SkillEntryId.filter((skill) => skill));
    }
  for (const ulid of SLOTS.flatMap((slot) => equipCtrl.getEquipGems(slot))) {
    const gem = equipCtrl.getGemInfo(ulid);
    for (const id of (gem && Cfg.get('RuneEntry', gem.RuneEntryId)?.SkillEntryId) ?? []) {
      log('佩戴中的宝石词条, eId:', id);
      addEntry(id);
    }
  }
  add(Type.ImpactDmgCF, umbrixCtrl.totalImpactDmg);
  if (!sum(Type.HP)) add(Type.HP, LEAST_LIFE);

  const raised = (base: Type, bonus: Type): number => sum(base) * (1 + sum(bonus) / WHOLE);
  return { ...battleValues(sum, raised), AS: sum(Type.ASCF), CDCF: 1 + sum(Type.CDCF), SkillList };
}
