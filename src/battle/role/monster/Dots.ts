import type { HitData } from '../../contracts';
import type { Slime } from './Slime';

/** Damage that lasts. */
export class Dots {
  constructor(protected readonly monster: Slime) {}

  reset(): void {}

  addDotHarm(_hit: HitData, _onTick?: () => void): void {}

  removeDotHarm(_skillId: number): void {}

  updateDotHarm(_dt: number): void {}
}
