import type { Point } from '../../../engine';
import type { Slime } from './Slime';

/** What its death leaves on the field. */
export class Remains {
  constructor(protected readonly monster: Slime) {}

  reset(): void {}

  dieToSkill(_pos: Point): void {}

  /** A boss bursts: `MonsterSkill` rows of what flies out of him. */
  createBossDeadDrop(_isLast: boolean, _ids: readonly number[]): void {}
}
