import type { BuffRecord, DamageRecord } from '../../contracts';
import type { Slime } from './Slime';

/** Takes damage, shows it, and dies. */
export class MonsterLife {
  Hp = 0;
  MonsHpRate = 1;

  constructor(protected readonly monster: Slime) {}

  reset(): void {}

  /** Full hp. */
  init(): void {}

  reduceHp(_record: DamageRecord, _effectId?: number): void {}

  monDie(): void {}

  slimeDieAction(): void {}

  /** The look of a buff. */
  addBuffEfx(_buff: BuffRecord): void {}
}
