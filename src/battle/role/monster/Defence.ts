import type { DamageRecord } from '../../contracts';
import type { Slime } from './Slime';

/** Shields, dodges, and what answers a hit. */
export class Defence {
  /** Hits that its shield still takes. */
  shieldTime = 0;

  constructor(protected readonly monster: Slime) {}

  reset(): void {
    this.shieldTime = 0;
  }

  /** True: the hit goes past. */
  dodgeJudge(): boolean {
    return false;
  }

  dodgeEffect(): void {}

  /** A charge is spent: "animation" while others are left, "hide" for the last one. */
  shieldEffect(_state: 'animation' | 'hide'): void {}

  /** Some damage heals it. */
  absorbHarm(_record: DamageRecord): void {}

  /** Low hp heal it. */
  reduceHpToReturnHp(): void {}

  /** Low hp give it a new skill. */
  reduceHpToAddNewSkill(): void {}

  /** Hurting the hero heals it. */
  atkToReturnHp(): void {}

  /** True once for each skill in a life. */
  IsFirstAtk(_skillId: number): boolean {
    return false;
  }

  addSummonSlime(_monster: Slime): void {}

  /** Those that it has called die with it. */
  summonSlimesDie(): void {}
}
