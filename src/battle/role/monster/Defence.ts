import { type SkillValues, valuesOf } from '../../../../content/monsterSkills';
import { MILLIS, WHOLE } from '../../../../content/units';
import type { MonsterSkillRow } from '../../../auto/tables';
import type { DamageRecord } from '../../contracts';
import { E_EffectId, E_HurtLabelType, SkillType } from '../../data/enums';
import { between, happens } from '../../manager/chance';
import type { Slime } from './Slime';

/** Range of the dodge roll. It exceeds the highest dodge rate, so that no monster dodges every hit. */
const DODGES = [0, WHOLE + 1] as const;
/** When a monster heals: at intervals, once at low hp, or whenever it hurts the hero. */
const TIMED = 1;
const WEAK = 2;
const STRIKE = 3;
/** Type of absorption that heals a share of the full hp. Other types heal a share of the damage. */
const OF_FULL_HP = 1;

interface Healing extends SkillValues<'ReturnHp'> {
  /** Timed: seconds since the last healing. Weak: healings left. */
  time: number;
}

/** Shield, dodging and healing of a monster, and the monsters that it has called. */
export class Defence {
  /** Number of hits that the shield still absorbs. */
  shieldTime = 0;
  #dodgeRate = 0;
  #absorbs: SkillValues<'AbsorbHarm'>[] = [];
  #healings: Healing[] = [];
  #lowHp: SkillValues<'LowBlood'>[] = [];
  readonly #hitBy = new Set<number>();
  #called: { monster: Slime; uuid: string }[] = [];

  constructor(private readonly monster: Slime) {}

  reset(): void {
    this.shieldTime = this.#dodgeRate = 0;
    this.#absorbs = [];
    this.#healings = [];
    this.#lowHp = [];
    this.#hitBy.clear();
    this.#called = [];
  }

  /** Applies a skill row that is a defence. Of several shields or dodges the last one counts. */
  learn(row: MonsterSkillRow): void {
    const { Type } = row;
    if (Type === SkillType.Shield) this.shieldTime = valuesOf('Shield', row).hits;
    else if (Type === SkillType.Dodge) this.#dodgeRate = valuesOf('Dodge', row).chance;
    else if (Type === SkillType.AbsorbHarm) this.#absorbs.push(valuesOf('AbsorbHarm', row));
    else if (Type === SkillType.LowBlood) this.#lowHp.push(valuesOf('LowBlood', row));
    else if (Type === SkillType.ReturnHp) {
      const values = valuesOf('ReturnHp', row);
      this.#healings.push({ ...values, time: values.when === WEAK ? 1 : 0 });
    }
  }

  /** True if the monster dodges the hit. */
  dodgeJudge(): boolean {
    return this.#dodgeRate > 0 && between(...DODGES) < Math.min(WHOLE, this.#dodgeRate);
  }

  dodgeEffect(): void {
    this.monster.life.updateHpBar(0, false, E_HurtLabelType.S);
  }

  /** Shows that a charge was used: "animation" while others are left, "hide" for the last one. */
  shieldEffect(state: 'animation' | 'hide'): void {
    const { manager, node } = this.monster;
    manager.effects.playMcOrSpine(state === 'hide' ? E_EffectId.Shield2 : E_EffectId.Shield, { x: 0, y: 0 }, node);
  }

  /** Heals the monster if it absorbs damage of this element. */
  absorbHarm({ harm, dmgType = 0 }: DamageRecord): void {
    for (const { chance, of, heal, elements } of this.#absorbs)
      if (elements.includes(dmgType) && happens(chance))
        this.monster.addHp(((of === OF_FULL_HP ? this.monster.MaxHp : harm) * heal) / WHOLE);
  }

  /** Healing at intervals. Time counts only while the monster is on the field. */
  updateReturnHp(dt: number): void {
    for (const healing of this.#healings) {
      if (healing.when !== TIMED) continue;
      healing.time += dt;
      if (healing.time < healing.wait / MILLIS) continue;
      healing.time = 0;
      this.#heal(healing);
    }
  }

  /** Heals once at low hp, but not after a deadly hit. */
  reduceHpToReturnHp(): void {
    const { hpRate } = this.monster.casts;
    if (!(hpRate > 0)) return;
    for (const healing of this.#healings) {
      if (healing.when !== WEAK || healing.time <= 0 || hpRate > healing.wait) continue;
      healing.time -= 1;
      this.#heal(healing);
    }
  }

  /** Healing when the monster hurts the hero. */
  atkToReturnHp(): void {
    for (const healing of this.#healings) if (healing.when === STRIKE) this.#heal(healing);
  }

  /** Adds skills at low hp, once. */
  reduceHpToAddNewSkill(): void {
    const { casts } = this.monster;
    for (const entry of this.#lowHp.filter(({ belowHp }) => casts.hpRate <= belowHp / WHOLE)) {
      this.#lowHp.splice(this.#lowHp.indexOf(entry), 1);
      for (const id of entry.skills) casts.ShootBossSkillType(id);
    }
  }

  /** True at the first hit of each skill on this monster. */
  IsFirstAtk(skillId: number): boolean {
    if (this.#hitBy.has(skillId)) return false;
    this.#hitBy.add(skillId);
    return true;
  }

  /** Records a monster that this one has called. */
  addSummonSlime(monster: Slime): void {
    this.#called.push({ monster, uuid: monster.uuid });
  }

  /** Called before each new call: only the monsters of the latest one die with their caller. */
  forgetSummoned(): void {
    this.#called = [];
  }

  summonSlimesDie(): void {
    for (const { monster, uuid } of this.#called) {
      if (!monster.isValid || monster.uuid !== uuid || monster.IsDie || monster.IsRemove) continue;
      monster.IsDie = true;
      monster.moves.setColliEnable(false);
      monster.life.removeHpNode();
      monster.life.slimeDieAction();
    }
    this.#called = [];
  }

  #heal({ heal }: Healing): void {
    const { IsShow, IsDie, ReadyDie, MaxHp } = this.monster;
    if (IsShow && !IsDie && !ReadyDie) this.monster.addHp((MaxHp * heal) / WHOLE);
  }
}
