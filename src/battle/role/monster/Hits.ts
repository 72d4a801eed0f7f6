import type { HitData, SkillRecord } from '../../contracts';
import type { Slime } from './Slime';

/** What a skill's hit does to it. */
export class Hits {
  constructor(protected readonly monster: Slime) {}

  reset(): void {}

  /** `onTick` runs at every tick of lasting damage. */
  beHurtMode(_mode: SkillRecord['HurtMode'], _hit: HitData, _onTick?: () => void): void {}

  /** Red flash, and the pause between two hit effects. */
  update(_dt: number): void {}
}
