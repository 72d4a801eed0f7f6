import type { Slime } from './Slime';

/** Shields, dodges, and what answers a hit. */
export class Defence {
  constructor(protected readonly monster: Slime) {}

  reset(): void {}

  /** True: the hit goes past. */
  dodgeJudge(): boolean {
    return false;
  }

  dodgeEffect(): void {}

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
