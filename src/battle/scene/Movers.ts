import type { GameNode } from '../../engine';
import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Monsters that wander about the map. */
export class Movers {
  constructor(protected readonly game: Game) {}

  NodeMove(_node: GameNode, _monster: Slime, _moved: () => void, _isReset: boolean): void {}

  delMoveObjById(_id: number): void {}

  updateNodeMove(_dt: number): void {}
}
