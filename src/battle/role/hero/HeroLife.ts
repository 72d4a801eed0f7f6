import type { Target } from '../../contracts';
import type { Hero } from '../Hero';

export class HeroLife {
  RealHp = 0;
  RealHpAll = 0;
  /** 0 to 1. */
  HeroHpRate = 1;
  debugInvincibel = false;

  constructor(protected readonly hero: Hero) {}

  init(): void {}

  /** 0 to 10000. */
  get BloodRate(): number {
    return Math.floor(this.HeroHpRate * 10000);
  }

  /** Above 0 it hurts, below 0 it heals. */
  reduceHp(_amount: number, _monster?: Target): void {}

  killToAddHp(): void {}

  /** Without a time: as long as after a monster's touch. */
  HeroInvincible(_s = -1): void {}

  skillKillToAddHp(_skillId: number): void {}

  addImmnuneHarmTimes(_skillId: number): void {}

  devilReduceHp(_n: number): void {}

  reduceHpMax(_n: number): void {}

  HeroFullHp(): void {}
}
