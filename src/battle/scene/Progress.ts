import type { Point } from '../../engine';
import type { Game } from './Game';

/** The way to the gate, and the run through it. */
export class Progress {
  /** 0 to 1. */
  value = 0;
  endlessDis = 0;
  /** Units of the map in a metre. */
  _mapProgressRate = 57;

  constructor(protected readonly game: Game) {}

  /** Title of the stage. */
  initLevel(): void {}

  initMapProgress(): void {}

  /** The map has come down by so much. */
  add(_distance: number): void {}

  addFinish(_pos: Point): void {}

  heroFastRun(): void {}

  /** Takes all skills off the field. */
  clearBullet(): void {}
}
