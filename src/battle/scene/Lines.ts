import { clamp, type Point, Vec2 } from '../../engine';
import type { Cell } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

/** Positions of the lines and their cells. A gate raises its line and all that follow. */
export class Lines {
  readonly #gates: { line: number; posY: number }[] = [];

  constructor(private readonly game: Game) {}

  /** x of the leftmost column. */
  get firstX(): number {
    return GameConfig.instance.MapConfig.FirstRowPosX;
  }
  /** Distance from the middle of the field to its outer columns. */
  get side(): number {
    return Math.abs(this.firstX);
  }
  /** `x`, or the outer column if it lies beyond. */
  inside(x: number): number {
    return clamp(x, -this.side, this.side);
  }
  /** Distance between two columns. */
  get spaceX(): number {
    return (2 * this.side) / (GameConfig.instance.MapConfig.OneLineMonsterCount - 1);
  }
  get AreaHeight(): number {
    const { SingleMonsterHeight, MonsterIntervalCount } = GameConfig.instance.MapConfig;
    return SingleMonsterHeight * MonsterIntervalCount;
  }
  /** Height that a gate adds. */
  get EventHeight(): number {
    const { EventLineCount, SingleMonsterHeight } = GameConfig.instance.MapConfig;
    return (EventLineCount - 1) * SingleMonsterHeight;
  }
  get SingleMonsterHeight(): number {
    return GameConfig.instance.MapConfig.SingleMonsterHeight;
  }
  /** Height at which line 0 begins. */
  get MonsterCreatePosY(): number {
    const { MonsterStartPosY, EntryHeight } = GameConfig.instance.MapConfig;
    const { mode, waves } = this.game;
    return mode.isEndless || waves.isOn ? MonsterStartPosY : MonsterStartPosY + EntryHeight;
  }

  /** The line before the first one. */
  get start(): number {
    return this.#skipped;
  }

  /** An endless run begins with a later line, which lies where the first one would. */
  placeOf(line: number): number {
    return line - this.#skipped;
  }

  getPos(line: number, [column, row]: Cell): Vec2 {
    const place = this.placeOf(line);
    const first = this.MonsterCreatePosY + place * this.AreaHeight + this.getEventBeforeExtraPosY(1, place);
    return new Vec2(this.firstX + column * this.spaceX, first + row * this.SingleMonsterHeight);
  }

  getSlimeLineByPos(pos: Point): number {
    const line = Math.floor(this.#way(pos) / this.AreaHeight);
    return this.game.mode.isEndless ? Math.max(line, 1) + this.#skipped : line;
  }

  /** Row within the line, from 0. */
  getSlimeLineYByPos(pos: Point): number {
    return Math.floor((this.#way(pos) % this.AreaHeight) / this.SingleMonsterHeight);
  }

  /** Column, if the field is divided into columns of equal width. */
  getSLimeLineXByPos(pos: Point): number {
    return Math.floor((pos.x - this.firstX) / ((2 * this.side) / GameConfig.instance.MapConfig.OneLineMonsterCount));
  }

  /** Registers a gate on a line, with its base at `posY`. Everything above it moves up. */
  addEventCountData(line: number, posY: number): void {
    for (const gate of this.#gates) if (gate.posY > posY) gate.posY += this.EventHeight;
    this.#gates.push({ line, posY });
    this.#raise(posY, this.EventHeight);
  }

  #raise(posY: number, height: number): void {
    const { gameMgr, spawner, bosses } = this.game;
    spawner.raise(posY, height);
    bosses.raise(posY, height);
    for (const { node } of gameMgr.monsters.SlimesArr) if (node.y >= posY) node.y += height;
    // The gate itself is not moved.
    for (const node of gameMgr.MapNodeArr) if (node.y >= posY + height) node.y += height;
  }

  /** Height that gates add up to `value`, inclusive. `kind`: 1 if `value` is a line, 2 if it is a height. */
  getEventBeforeExtraPosY(kind: number, value: number): number {
    let count = 0;
    if (kind === 1) for (const { line } of this.#gates) count += line <= value ? 1 : 0;
    if (kind === 2) for (const { posY } of this.#gates) count += posY <= value ? 1 : 0;
    return count * this.EventHeight;
  }

  /** Drawing order: what stands lower is drawn later. */
  getZIndex(y: number): number {
    const { FinallyLineCount, MonsterIntervalCount } = GameConfig.instance.MapConfig;
    const row = (this.#way({ x: 0, y }) - this.AreaHeight) / this.SingleMonsterHeight;
    const rows = this.game.mode.isEndless ? 0 : FinallyLineCount * MonsterIntervalCount;
    return Math.round(10 * (rows - row));
  }

  /** Height above the start, as if there were no gates. */
  #way({ y }: Point): number {
    return y - this.MonsterCreatePosY - this.getEventBeforeExtraPosY(2, y);
  }

  get #skipped(): number {
    return this.game.mode.isEndless ? GameConfig.instance.EndlessStartLine : 0;
  }
}
