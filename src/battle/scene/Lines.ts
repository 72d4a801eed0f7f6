import { type Point, Vec2 } from '../../engine';
import type { Cell } from '../contracts';
import type { Game } from './Game';

/** Where the lines of the map and their cells lie. */
export class Lines {
  firstX = 0;
  spaceX = 0;
  AreaHeight = 0;
  EventHeight = 0;
  SingleMonsterHeight = 0;
  MonsterCreatePosY = 0;

  constructor(protected readonly game: Game) {}

  getPos(_line: number, _cell: Cell): Vec2 {
    return new Vec2();
  }

  getSlimeLineByPos(_pos: Point): number {
    return 0;
  }

  /** Row within the line, from 0. */
  getSlimeLineYByPos(_pos: Point): number {
    return 0;
  }

  /** Column. */
  getSLimeLineXByPos(_pos: Point): number {
    return 0;
  }

  /** What gates add below this height. `kind`: 1 it is a line, 2 a height. */
  getEventBeforeExtraPosY(_kind: number, _value: number): number {
    return 0;
  }

  /** Depth: who stands lower is drawn later. */
  getZIndex(_y: number): number {
    return 0;
  }
}
