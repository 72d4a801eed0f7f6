import type { Game } from './Game';

export class Background {
  constructor(protected readonly game: Game) {}

  /** Pictures of the level; the map begins to move. */
  initBg(): void {}

  scroll(_dt: number): void {}
}
