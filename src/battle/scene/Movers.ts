import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Monsters that wander about the map. */
export class Movers {
  constructor(protected readonly game: Game) {}

  /** Those that wander join in; the others stay where they are. */
  NodeMove(_monster: Slime, _isReset = false): void {}

  delMoveObjById(_id: number): void {}

  updateNodeMove(_dt: number): void {}
}
