import type { Cell } from '../contracts';
import type { Game } from './Game';

/** Where nobody stands yet. */
export class FreeCells {
  /** By line. */
  readonly NullPosInfo = new Map<number, Cell[]>();

  constructor(protected readonly game: Game) {}

  /** False: it was taken already. */
  delNullPosInfo(_line: number, _cell: Cell): boolean {
    return false;
  }

  /** The cell and those around it. */
  delEliteNullPosInfo(_line: number, _cell: Cell): void {}

  /** Free cells in a range of rows and columns. */
  getNullPosArrByXY(_line: number, _rowAbove: number, _rowBelow: number, _column: number, _lastColumn: number): Cell[] {
    return [];
  }

  /** Places of a formation, as numbers of cells from 1. */
  tranPosArr(_slots: readonly number[]): number[] {
    return [];
  }
}
