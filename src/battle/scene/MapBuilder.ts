import type { Game } from './Game';

/** Puts lines on the map, two at a time. */
export class MapBuilder {
  constructor(protected readonly game: Game) {}

  initMap(_first: number): void {}
}
