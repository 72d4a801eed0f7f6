import type { PropRow } from '../../auto/tables';
import type { Point } from '../../engine';
import type { Game } from './Game';

/** Coins, blood, orbs, single doors: what falls out of monsters. */
export class Drops {
  eatCoinCount = 0;

  constructor(protected readonly game: Game) {}

  createExp(_pos: Point, _value: number, _isFly = false): void {}

  createItem(
    _propId: number,
    _pos: Point,
    _type: number,
    _count: number,
    _value: number,
    _width: number,
    _rows: readonly [number, number],
  ): void {}

  /** A single one, but no monster. */
  createOne(_propId: number, _pos: Point, _type: number, _value: number, _width: number, _rows: readonly number[]): void {}

  createBossDrop(_prop: PropRow, _from: Point, _to: Point): void {}

  /** The hero has eaten some. */
  addBlood(_hp?: number): void {}

  createBaguaFront(_propId: number, _pos: Point, _value: number, _rows: readonly [number, number], _animated = true): void {}

  updateBaguaFront(_dt: number): void {}
}
