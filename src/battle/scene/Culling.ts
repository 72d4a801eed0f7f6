import type { Game } from './Game';

/** Only what is on the screen is active. */
export class Culling {
  constructor(protected readonly game: Game) {}

  isShowSlimes(): void {}
}
