import type { Game } from './Game';

/** Damage, distance and time left, in the modes that count them. */
export class Counters {
  constructor(protected readonly game: Game) {}

  updateAccuHarm(): void {}

  updateTime(_dt: number): void {}
}
