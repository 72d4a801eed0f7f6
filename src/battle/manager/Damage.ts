import { E_SkillAttributeType } from '../../../content/enums';
import { WHOLE } from '../../../content/units';
import { random } from '../../engine';
import type { MonsterStat, SkillRecord, Target } from '../contracts';
import type { AttrRecord } from '../data/AttrRecord';
import { elements } from '../data/elements';
import { E_HarmType } from '../data/enums';
import { traitsOf } from '../skill/traits';
import { bonusOf } from './bonuses';
import { happens } from './chance';
import type { GameManager } from './GameManager';

/** Minimum damage as a share of the attack, however high the resistance. */
const LEAST = 0.05;

type Buffs = Target['buffs']['BuffData'];

/** Calculates the damage of hits. */
export class Damage {
  constructor(private readonly manager: GameManager) {}

  /** Damage of any skill. With `target`, its bonuses against buffs on this monster count, too. */
  ofSkill(record: SkillRecord, stat: MonsterStat, hpRate: number, monsterType: number, target?: Target): number {
    if (traitsOf(record.Id).impact === 'main') return this.getImpactAtkHarm(record, stat, hpRate, monsterType);
    return this.getAtkHarm(record, stat, hpRate, monsterType, target);
  }

  getAtkHarm(record: SkillRecord, stat: MonsterStat, hpRate: number, monsterType: number, target?: Target): number {
    const { ExtendTriId, ExtendTriHarmRate, IsTeammales } = record;
    const father = ExtendTriId && ExtendTriHarmRate ? this.#father(record, ExtendTriId) : undefined;
    const share = ExtendTriHarmRate ? ExtendTriHarmRate / WHOLE : 1;
    if (father) return share * this.ofSkill(father, stat, hpRate, monsterType);
    const { stats } = this.manager.engineOf(IsTeammales);
    const skill = target ? this.#underBuff(record, target.buffs.BuffData) : record;
    const factor = skill.SkillCF || this.#lentFactor(skill);
    return share * this.#harm(stats.PlayerAtk, stats.PlayerAttr, skill, factor, stat, hpRate, monsterType);
  }

  getImpactAtkHarm(record: SkillRecord, stat: MonsterStat, hpRate: number, monsterType: number): number {
    const { stats } = this.manager.engineOf(record.IsTeammales);
    const { ImpactAtk, ImpactDmgCF } = stats.PlayerAttr;
    const attack = stats.PlayerAtk + ImpactAtk;
    return this.#harm(attack, stats.PlayerAttr, record, record.SkillCF, stat, hpRate, monsterType, 1 + ImpactDmgCF / WHOLE);
  }

  /** `kind` is an `E_HarmType`. */
  getExtraMonsHpHarm(isTeammales: boolean, maxHp: number, kind: number): number {
    const { stats } = this.manager.engineOf(isTeammales);
    let sum = 0;
    for (const { HarmStatus, AddMaxHpHarmRate, MaxHarmAtkRate } of stats.PlayerAttr.ExtarAddMaxHpRealHarm) {
      if (HarmStatus !== kind) continue;
      const share = Math.max(1, (maxHp * AddMaxHpHarmRate) / WHOLE);
      sum += Math.min((stats.PlayerAtk * MaxHarmAtkRate) / WHOLE, share);
    }
    return sum;
  }

  /** Rolls for an instant kill. */
  isSeckill(isTeammales: boolean, monsterType: number): boolean {
    const { SeckillRate } = this.manager.engineOf(isTeammales).stats.PlayerAttr;
    return SeckillRate?.Monstypes.includes(monsterType) === true && happens(SeckillRate.Rate);
  }

  /** `chance` is a fraction, `critDmg` the share of the damage that is added. */
  getCritHarm(
    isTeammales: boolean,
    harm: number,
    chance: number,
    critDmg: number,
    maxHp: number,
    isImpact: boolean,
  ): { isCrit: boolean; harm: number; isTeammales: boolean } {
    const { stats } = this.manager.engineOf(isTeammales);
    const luck = isImpact ? stats.PlayerImpactCritRate : 0;
    // A hit without a chance of its own is never critical, whatever the hero's critical rate.
    if (!(chance > 0) || random() >= chance + luck) return { isCrit: false, harm, isTeammales };
    const more = critDmg + (isImpact ? stats.PlayerImpactCritDmgCF : 0);
    return { isCrit: true, harm: harm + harm * more + this.getExtraMonsHpHarm(isTeammales, maxHp, E_HarmType.CritHarm), isTeammales };
  }

  /** True if the monster is immune to the hit. The attacker may have a chance to break immunities. */
  elementImmune(isTeammales: boolean, dmgType: number, stat: MonsterStat): boolean {
    const names = elements[dmgType];
    if (!names || !stat[names.immunity]) return false;
    return !happens(this.manager.engineOf(isTeammales).stats.PlayerAttr[names.defiance] || 0);
  }

  /** Runs `callback` for each bonus that counts at the hero's present hp. */
  getBelowHpAddAttr(list: SkillRecord['BelowHpAddAttr'], callback: (attrId: number, rate: number) => void): void {
    const hp = this.#heroHp * WHOLE;
    for (const { HpValue, AttrId, AddValue } of list) if (HpValue > hp) callback(AttrId, AddValue);
  }

  /** Damage of a buff at each tick. */
  getBuffHarm(isTeammales: boolean, dmgType: number, rate: number): number {
    const { PlayerAtk, PlayerAttr } = this.manager.engineOf(isTeammales).stats;
    return ((PlayerAtk + this.#elementAttack(PlayerAttr, dmgType)) * rate) / WHOLE;
  }

  /** Damage of a tick, with the skill's bonuses against the buffs on the monster. */
  dotHarmGetUnderBuffHarm(isTeammales: boolean, skillId: number, harm: number, buffs: Buffs): number {
    if (!buffs.size) return harm;
    let factor = 1;
    for (const { BuffId, AttrId, Value } of this.manager.engineOf(isTeammales).records.getMySkill(skillId)?.UnderBuffAttrAdd ?? [])
      if (AttrId === E_SkillAttributeType.DmgCF) for (const id of BuffId) if (buffs.has(id)) factor += Value / WHOLE;
    return harm * factor;
  }

  #harm(
    attack: number,
    attr: AttrRecord,
    { DmgType, DmgCF, IsTeammales }: SkillRecord,
    skillFactor: number,
    stat: MonsterStat,
    monsterHp: number,
    monsterType: number,
    more = 1,
  ): number {
    const names = elements[DmgType];
    const whole = attack + this.#elementAttack(attr, DmgType);
    const { game } = this.manager;
    const cores = this.manager.engineOf(IsTeammales).cards.MyStrengthenBig.size;
    const all = bonusOf({ attr, monsterHp, monsterType, heroHp: this.#heroHp, time: game.GameTime, cores });
    const bonus = 1 + all + ((names ? attr[names.bonus] : 0) + DmgCF) / WHOLE;
    const resistance = (stat.RealDefenseCF || 0) + ((names && stat[names.resistance]) || 0);
    return Math.max(LEAST * whole, whole * (skillFactor / WHOLE) * bonus * more * (1 - resistance / WHOLE));
  }

  #elementAttack(attr: AttrRecord, dmgType: number): number {
    const names = elements[dmgType];
    return names ? attr[names.attack] : 0;
  }

  get #heroHp(): number {
    return this.manager.game.HeroObj?.life.HeroHpRate ?? 1;
  }

  /** The skill that fired this one. */
  #father({ IsTeammales, CoreBaseId }: SkillRecord, id: number): SkillRecord | undefined {
    const { records } = this.manager.engineOf(IsTeammales);
    return records.getMySkill(id) ?? records.getFakeCoreskill(id, CoreBaseId);
  }

  /** Factor of another skill, for skills without a factor of their own. */
  #lentFactor({ DmgExtend, IsTeammales }: SkillRecord): number {
    return (DmgExtend && this.manager.engineOf(IsTeammales).records.getMySkill(DmgExtend)?.SkillCF) || 0;
  }

  /** The skill with its bonuses against these buffs; a copy if there are any. */
  #underBuff(record: SkillRecord, buffs: Buffs): SkillRecord {
    if (!record.UnderBuffAttrAdd || !buffs.size) return record;
    const { stats } = this.manager.engineOf(record.IsTeammales);
    let skill = record;
    for (const { BuffId, AttrId, Value } of record.UnderBuffAttrAdd) {
      const field = E_SkillAttributeType[AttrId];
      for (const id of BuffId) {
        if (!field || !buffs.has(id)) continue;
        if (skill === record) skill = { ...record };
        stats.addSkillAttr(skill, field, Value);
      }
    }
    return skill;
  }
}
