import type { Point } from '../../engine';
import type { Game } from './Game';

/** From experience to levels. */
export class HeroLevels {
  maxLevel = Number.POSITIVE_INFINITY;

  constructor(protected readonly game: Game) {}

  addLevelBar(): void {}

  initLvData(): void {}

  /** One level at most for each call. */
  addExpValue(_n: number, _pos?: Point): void {}

  /** Share of what the present level needs. */
  addExpRate(_rate: number): void {}
}
