import type { Point } from '../../../engine';
import type { Slime } from './Slime';

/** What its death leaves on the field. */
export class Remains {
  constructor(protected readonly monster: Slime) {}

  reset(): void {}

  dieToSkill(_pos: Point): void {}
}
