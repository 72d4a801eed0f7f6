import { MILLIS, WHOLE } from '../../../content/units';
import type { PlayerAttr } from '../../auto/messages';
import type { SkillRecord } from '../contracts';
import { traitsOf } from '../skill/traits';
import { type AttrRecord, newAttrRecord, newGains } from './AttrRecord';
import { GameConfig } from './GameConfig';
import { GameData } from './GameData';

/** Limits the cooldown of an impact to ten times its usual value. */
const LEAST_DIVISOR = 0.1;

/** Attribute names that differ between tables and server. */
const recordNames: Readonly<Record<string, string>> = {
  Atk: 'ATK',
  LightingAtk: 'LightAtk',
  BossDmgCF: 'BossDmg',
  EliteDmgCF: 'EliteDmg',
  MinorDmgCF: 'MinorDmg',
};

const isImpact = ({ Id }: SkillRecord): boolean => traitsOf(Id).impact === 'main';

/** The attributes of an actor, and the values of his skills that follow from them. */
export class SkillStats {
  PlayerAttr: AttrRecord = newAttrRecord();
  /** The attributes as the server sent them. */
  #sent: Partial<PlayerAttr> = {};

  // ---- the record ----

  /** Called before each battle. */
  reset(): void {
    this.PlayerAttr = newAttrRecord();
  }

  /** Takes over the attributes from the server. Bonuses from cards are reset. */
  take(attr: Partial<PlayerAttr>): void {
    Object.assign(this.PlayerAttr, attr, newGains());
    this.#sent = attr;
  }

  /** Takes over the attributes of another hero. What cards, doors and pick-ups have added stays. */
  exchange(attr: Partial<PlayerAttr>): void {
    const old = this.#sent as Readonly<Record<string, unknown>>;
    for (const [name, value] of Object.entries(attr))
      if (typeof value === 'number') this.setPlayerStat(name, value - Number(old[name] ?? 0));
    this.#sent = attr;
  }

  /** Adds to an attribute. `attr` is a name of `E_BaseAttributeType`. */
  setPlayerStat(attr: string, add: number): void {
    const values = this.PlayerAttr as Readonly<Record<string, unknown>>;
    this.putPlayerStat(attr, Number(values[recordNames[attr] ?? attr] ?? 0) + add);
  }

  /** Replaces the value of an attribute. */
  putPlayerStat(attr: string, value: number): void {
    Object.assign(this.PlayerAttr, { [recordNames[attr] ?? attr]: value });
  }

  addEquipAtkAdd(add: number): void {
    this.PlayerAttr.EquipAtkAdd += add;
  }

  /** Adds to a field of the given record; no copy is made. */
  addSkillAttr(skill: SkillRecord, field: string, add: number): SkillRecord {
    const values = skill as unknown as Record<string, number | undefined>;
    values[field] = (values[field] ?? 0) + add;
    return skill;
  }

  // ---- the actor ----

  get PlayerAtk(): number {
    const { ATK, AtkCF, EquipAtkAdd } = this.PlayerAttr;
    return (ATK * AtkCF) / WHOLE + EquipAtkAdd;
  }

  get PlayerHp(): number {
    return (this.PlayerAttr.HP * this.PlayerAttr.HPCF) / WHOLE;
  }

  /** Chance of a critical hit, despite the name. */
  get PlayerCritDmg(): number {
    return this.PlayerAttr.CritRate / WHOLE;
  }

  get PlayerCritDmgCF(): number {
    return this.PlayerAttr.CritDmgCF / WHOLE;
  }

  get PlayerImpactCritRate(): number {
    return this.PlayerAttr.ImpactCritRate / WHOLE;
  }

  get PlayerImpactCritDmgCF(): number {
    return this.PlayerAttr.ImpactCritDmgCF / WHOLE;
  }

  get PlayerImpactCDCF(): number {
    return this.PlayerAttr.ImpactCDCF / WHOLE;
  }

  get PlayerDefenseCF(): number {
    return this.PlayerAttr.DefenseCF / WHOLE;
  }

  // ---- skills of the actor ----

  /** In milliseconds. A positive `CDCF` of the actor speeds impacts up and slows all others down. */
  getSkillCd(skill: SkillRecord): number {
    const { CDCF, ImpactCDCF } = this.PlayerAttr;
    const factor = isImpact(skill)
      ? 1 / Math.max(LEAST_DIVISOR, 1 - (skill.CDCF - CDCF - ImpactCDCF) / WHOLE)
      : 1 + (skill.CDCF + CDCF) / WHOLE;
    const { battleConf, skillCdRate } = GameData.I;
    return ((skill.CD * factor) / battleConf.atkSpeed / GameConfig.instance.CDMultiple) * skillCdRate;
  }

  /** Seconds between two waves. */
  getSkillAS(skill: SkillRecord): number {
    return skill.AS / MILLIS + (isImpact(skill) ? this.PlayerImpactCDCF : 0);
  }

  /** In milliseconds. */
  getSkillDuration(skill: SkillRecord): number {
    return skill.Duration * (1 + skill.DurationCF / WHOLE);
  }

  getAllWaveNum(skill: SkillRecord): number {
    return skill.LaunchCount + skill.LaunchCountAdd;
  }

  /** Projectiles of one wave. */
  getAllLaunchNum(skill: SkillRecord): number {
    return skill.LaunchNum + skill.LaunchNumAdd;
  }

  /** Factor of sizes and distances. */
  getSkillRngCF(skill: SkillRecord): number {
    return 1 + skill.RngCF / WHOLE;
  }

  /** Flight speed, in units a second. */
  getSpeed(skill: SkillRecord): number {
    return skill.Spd * (1 + skill.SpdCF / WHOLE);
  }

  /** Range of the skill. */
  getAtkScopeTypeValue(skill: SkillRecord | null | undefined): number {
    return skill ? (skill.AtkScopeTypeValue + skill.AtkScopeAdd) * (1 + skill.AtkScopeTypeValueCF / WHOLE) : 0;
  }

  getPullPower(skill: SkillRecord): number {
    return skill.PullPower;
  }

  /** Milliseconds between two hits on the same monster. */
  getDmgInterval(skill: SkillRecord): number {
    return skill.DmgInterval * (1 + skill.DmgIntervalCF / WHOLE);
  }

  getPenNum(skill: SkillRecord): number {
    return skill.PenNum + skill.PenNumAdd;
  }

  getBounceCount(skill: SkillRecord): number {
    return skill.BounceCount + skill.BounceCountAdd;
  }

  getBoundaryRebound(skill: SkillRecord): number {
    return skill.BoundaryRebound + skill.BoundaryReboundAdd;
  }

  /** Chance of a critical hit: 1 is certain. */
  getSkillCirt(skill: SkillRecord): number {
    return this.PlayerCritDmg + skill.Crit + skill.CritRateAdd / WHOLE;
  }

  /** Share of the damage that a critical hit adds. */
  getSkillCritDmg(skill: SkillRecord): number {
    return skill.CritDmg + (skill.CritDmgCFAdd + this.PlayerAttr.CritDmgCF) / WHOLE;
  }
}

/** Attributes of the hero, and of the teammate in a battle for two. */
export const Player_Stat = { instance: new SkillStats() };
export const Teammales_Stat = { instance: new SkillStats() };
