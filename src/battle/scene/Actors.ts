import type { Game } from './Game';

/** Makes the heroes. */
export class Actors {
  constructor(protected readonly game: Game) {}

  createHero(): void {}

  /** In team battles only. */
  createTeammales(): void {}
}
