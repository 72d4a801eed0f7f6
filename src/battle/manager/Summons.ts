import type { GameNode, Point } from '../../engine';
import type { GameManager } from './GameManager';

/** Monsters that are no part of a line. */
export class Summons {
  constructor(protected readonly manager: GameManager) {}

  /** A formation around the one who calls. */
  summonMons(_parent: GameNode, _slots: readonly number[], _monsterIds: readonly number[]): void {}

  /** `cell` is [column, row]; the parent has called it. */
  addMonsPos(_monsterId: number, _cell: readonly [number, number], _line: number, _parent?: GameNode): void {}

  createChest(_pos: Point): void {}
}
