import type { Point } from '../../../engine';
import type { Slime } from './Slime';

/** Glides after the hero; is pulled and pushed by skills. */
export class Pursuit {
  constructor(protected readonly monster: Slime) {}

  reset(): void {}

  bePullToPos(_pos: Point, _speed = 5): void {}

  beRepel(_pos: Point, _speed = 20): void {}

  floatingGhost(): void {}

  /** Others need not make way for it any more. */
  leaveCrowd(): void {}
}
