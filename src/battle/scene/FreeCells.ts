import type { Vec2 } from '../../engine';
import type { Cell } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

/** The free cells of each line. A cell that was taken never becomes free again. */
export class FreeCells {
  /** By line. The cells are ordered by column, then from bottom to top. */
  readonly NullPosInfo = new Map<number, Cell[]>();
  /** Lines whose rows begin at 1, so that their last row is also the first row of the next line. */
  readonly #shifted = new Set<number>();
  readonly #blocked = new Set<string>();

  constructor(private readonly game: Game) {}

  /** Creates the free cells of an ordinary line. */
  createNullSlimes(line: number): void {
    const { MonsterIntervalCount } = GameConfig.instance.MapConfig;
    this.#shifted.delete(line);
    const cells = this.#grid(line === 0 ? 1 : 0, MonsterIntervalCount - 1);
    const isShared = this.#shifted.has(line - 1) && this.#touchesBelow(line);
    // If two lines share a row, its free cells now belong to the upper line.
    const isFree = ([column, row]: Cell): boolean => row > 0 || this.delNullPosInfo(line - 1, [column, MonsterIntervalCount]);
    this.NullPosInfo.set(line, isShared ? cells.filter(isFree) : cells);
  }

  /** Creates the free cells of a line with a formation. */
  clearLineMons(line: number): void {
    this.#shifted.add(line);
    this.NullPosInfo.set(line, this.#grid(1, GameConfig.instance.MapConfig.MonsterIntervalCount));
  }

  /** Takes a cell. False if it was taken before. */
  delNullPosInfo(line: number, [column, row]: Cell): boolean {
    const cells = this.NullPosInfo.get(line) ?? [];
    const index = cells.findIndex((cell) => cell[0] === column && cell[1] === row);
    if (index >= 0) cells.splice(index, 1);
    return index >= 0;
  }

  /** Takes a cell and returns its position on the map; null without a cell. */
  take(line: number, cell: Cell | undefined): Vec2 | null {
    if (!cell) return null;
    this.delNullPosInfo(line, cell);
    return this.game.lines.getPos(line, cell);
  }

  /** Takes the cells around an elite. */
  delEliteNullPosInfo(line: number, [column, row]: Cell): void {
    for (const x of [column - 1, column, column + 1])
      for (const y of [row - 1, row, row + 1]) if (x !== column || y !== row) this.delNullPosInfo(line, [x, y]);
  }

  /** Free cells between two rows, both excluded, in a range of columns. */
  getNullPosArrByXY(line: number, rowAbove: number, rowBelow: number, column: number, lastColumn: number): Cell[] {
    const cells = this.NullPosInfo.get(line) ?? [];
    return cells.filter(([x, y]) => y > rowAbove && y < rowBelow && x >= column && x <= lastColumn);
  }

  getNearest(line: number, [column, row]: Cell): Cell | undefined {
    let nearest: Cell | undefined;
    let least = Infinity;
    for (const cell of this.NullPosInfo.get(line) ?? []) {
      const way = Math.abs(cell[0] - column) + Math.abs(cell[1] - row);
      if (way >= least) continue;
      least = way;
      nearest = cell;
    }
    return nearest;
  }

  /** Cell of a place in a formation; places are counted row by row from 1. */
  cellOf(slot: number): Cell {
    const { OneLineMonsterCount, BigLineCount } = GameConfig.instance.MapConfig;
    const index = slot - 1 + Math.floor((BigLineCount - 1) / 2);
    return [index % OneLineMonsterCount, Math.floor(index / OneLineMonsterCount) + 1];
  }

  /** Blocks a cell, even for a monster that was assigned to it but is not created yet. */
  block(line: number, cell: Cell): void {
    this.delNullPosInfo(line, cell);
    this.#blocked.add(`${line}/${cell}`);
  }

  isBlocked(line: number, cell: Cell): boolean {
    return this.#blocked.has(`${line}/${cell}`);
  }

  #grid(first: number, last: number): Cell[] {
    const cells: Cell[] = [];
    for (let column = 0; column < GameConfig.instance.MapConfig.OneLineMonsterCount; column++)
      for (let row = first; row <= last; row++) cells.push([column, row]);
    return cells;
  }

  /** True if no gate is between the line and the one before. */
  #touchesBelow(line: number): boolean {
    const { lines } = this.game;
    return lines.getPos(line, [0, 0]).y === lines.getPos(line - 1, [0, GameConfig.instance.MapConfig.MonsterIntervalCount]).y;
  }
}
