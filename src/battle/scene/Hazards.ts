import type { Point } from '../../engine';
import type { Game } from './Game';

/** Strikes that the land itself deals, and spikes. */
export class Hazards {
  constructor(protected readonly game: Game) {}

  initMapSkill(): void {}

  updateMapSkill(_dt: number, _heroLine: number): void {}

  createPrick(_id: number, _pos: Point, _size: number, _rate: number): void {}
}
