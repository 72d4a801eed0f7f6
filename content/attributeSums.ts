import { E_Entry } from './entries';
import { E_BaseAttributeType as Type } from './enums';
import { WHOLE } from './units';

/**
 * `EffectType` of skill entries that only raise an attribute: the first of `EffectValue1` is its type, the first of
 * `EffectValue2` the amount.
 */
const raisesAttribute: readonly number[] = [E_Entry.AddHeroStat, E_Entry.AddHeroPercent];

interface Entry {
  EffectType: number;
  EffectValue1: readonly number[];
  EffectValue2: readonly number[];
}

/** Adds up a player's attributes. Server and client share it, but find the attributes in different records. */
export class AttributeSums {
  /** Ids of the skill entries that do more than raise an attribute. */
  readonly skills: number[] = [];
  readonly #sums = new Map<number, number>([[Type.CritDmgCF, 5000]]);

  add(type = 0, value = 0): void {
    this.#sums.set(type, (this.#sums.get(type) ?? 0) + value);
  }

  addPairs(pairs: readonly (readonly number[])[]): void {
    for (const [type, value] of pairs) this.add(type, value);
  }

  /** Adds what the skill entry raises, or lists it in `skills`. */
  addEntry(id: number, entry: Entry | undefined): void {
    if (entry && raisesAttribute.includes(entry.EffectType)) this.add(entry.EffectValue1[0], entry.EffectValue2[0]);
    else if (entry) this.skills.push(id);
  }

  sum(type: Type): number {
    return this.#sums.get(type) ?? 0;
  }

  /** The player's values in battle. `round` is for attack and life, after their bonus. */
  battleValues(round: (value: number) => number) {
    const sum = (type: Type) => this.sum(type);
    const raised = (base: Type, bonus: Type) => round(sum(base) * (1 + sum(bonus) / WHOLE));
    return {
      ATK: raised(Type.Atk, Type.AtkCF),
      HP: raised(Type.HP, Type.HPCF),
      CritRate: sum(Type.CritRate),
      CritDmgCF: sum(Type.CritDmgCF),
      DodgeRate: sum(Type.DodgeRate),
      DmgCF: sum(Type.DmgCF),
      FireDmgCF: sum(Type.FireDmgCF),
      IceDmgCF: sum(Type.IceDmgCF),
      LightDmgCF: sum(Type.LightDmgCF),
      WindDmgCF: sum(Type.WindDmgCF),
      DarkDmgCF: sum(Type.DarkDmgCF),
      PhyDmgCF: sum(Type.PhyDmgCF),
      ASCF: sum(Type.ASCF),
      ImpactDmgCF: sum(Type.ImpactDmgCF),
      ImpactCritRate: sum(Type.ImpactCritRate),
      ImpactCritDmgCF: sum(Type.ImpactCritDmgCF),
      ImpactCDCF: sum(Type.ImpactCDCF),
      CDCF: sum(Type.CDCF),
      FireCDCF: sum(Type.FireCDCF),
      IceCDCF: sum(Type.IceCDCF),
      LightCDCF: sum(Type.LightCDCF),
      WindCDCF: sum(Type.WindCDCF),
      DarkCDCF: sum(Type.DarkCDCF),
      PhyCDCF: sum(Type.PhyCDCF),
      DefenseCF: sum(Type.DefenseCF),
      FireDmgDefenseCF: sum(Type.FireDmgDefenseCF),
      IceDmgDefenseCF: sum(Type.IceDmgDefenseCF),
      LightDmgDefenseCF: sum(Type.LightDmgDefenseCF),
      WindDmgDefenseCF: sum(Type.WindDmgDefenseCF),
      DarkDmgDefenseCF: sum(Type.DarkDmgDefenseCF),
      PhyDmgDefenseCF: sum(Type.PhyDmgDefenseCF),
      ImpactAtk: raised(Type.ImpactAtk, Type.ImpactAtkCF),
      PhyAtk: raised(Type.PhyAtk, Type.PhyAtkCF),
      WindAtk: raised(Type.WindAtk, Type.WindAtkCF),
      LightAtk: raised(Type.LightingAtk, Type.LightingAtkCF),
      IceAtk: raised(Type.IceAtk, Type.IceAtkCF),
      FireAtk: raised(Type.FireAtk, Type.FireAtkCF),
      DarkAtk: raised(Type.DarkAtk, Type.DarkAtkCF),
      BossDmg: sum(Type.BossDmgCF),
      EliteDmg: sum(Type.EliteDmgCF),
      MinorDmg: sum(Type.MinorDmgCF),
    };
  }
}
