import type { Point } from '../../../engine';
import type { Hero } from '../Hero';

const HIMSELF: Point = { x: 0, y: 0 };
const BEAMS: readonly Point[] = [
  { x: 0, y: 80 },
  { x: -80, y: 70 },
  { x: 80, y: 70 },
];
const TWO_BEAMS: readonly Point[] = [
  { x: -50, y: 70 },
  { x: 50, y: 70 },
];

/** Buns and bottles that he throws, and where his beams begin. */
export class HeroThrows {
  #beams: readonly Point[] = [];

  constructor(protected readonly hero: Hero) {}

  ThrowFoodToAddHp(_count: number, _rate: number): void {}

  ThrowBottleToAddBuff(_count: number, _rate: number): void {}

  /** Lays out where so many beams begin. */
  createLaserPos(count: number): void {
    this.#beams = (count === 2 ? TWO_BEAMS : BEAMS).slice(0, count);
  }

  /** Beside and above him. */
  getLaserPos(index: number): Point {
    return this.#beams[index] ?? HIMSELF;
  }
}
