import { Vec2 } from '../../../engine';
import type { Hero } from '../Hero';

/** Buns and bottles that he throws, and where his beams begin. */
export class HeroThrows {
  constructor(protected readonly hero: Hero) {}

  ThrowFoodToAddHp(_count: number, _rate: number): void {}

  ThrowBottleToAddBuff(_count: number, _rate: number): void {}

  createLaserPos(_count: number): void {}

  getLaserPos(_index: number): Vec2 {
    return new Vec2();
  }
}
