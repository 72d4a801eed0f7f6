import { BoxCollider, type GameNode, type Point, random, tween, type Vec2 } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import { getRandCountByArr } from '../manager/chance';
import type { Game } from './Game';

// Seconds at normal speed.
const FLIGHT = 0.4;
/** Growth of a door. */
const GROWTH = 0.2;
const ARC = 50;
/** Least height of the point over which a door rises. */
const LEAST_RISE = 10;

type Range = readonly [number, number];
const AHEAD: Range = [4, 8];
const ASIDE: Range = [-1, 1];

/** Moves drops from their origin to their place on the map. They cannot be touched before they land. */
export class Landing {
  constructor(private readonly game: Game) {}

  /** Throws a drop to a free cell that many rows ahead. Without a free cell it stays where it is. */
  dropAction(node: GameNode, from: Point, [low = AHEAD[0], high = AHEAD[1]]: readonly number[] = []): void {
    const to = this.getDropFinalPos(from, [low, high], ASIDE);
    if (!to) {
      this.#land(node);
      return;
    }
    const top = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 + ARC };
    this.#fly(node, [top, top, to]);
  }

  /** A door grows out of the ground, and rises to its place. */
  dropSkillAction(node: GameNode, from: Point, rise: number, landed?: () => void): void {
    node.setScale(0);
    tween(node)
      .to(GROWTH / this.game.clock._timeScale, { scaleX: 1, scaleY: 1 }, 'backOut')
      .start();
    const to = { x: from.x, y: from.y + rise };
    this.#fly(node, [{ x: from.x, y: from.y + LEAST_RISE + rise * random() }, to, to], landed, rise ? FLIGHT : GROWTH);
  }

  /** Takes a random free cell in this range and returns its position; null if there is none. */
  getDropFinalPos(from: Point, [low, high]: Range, [left, right]: Range): Vec2 | null {
    const { lines, cells } = this.game;
    const { MonsterIntervalCount, OneLineMonsterCount } = GameConfig.instance.MapConfig;
    let line = lines.getSlimeLineByPos(from);
    if (line <= 0) return null;
    const row = lines.getSlimeLineYByPos(from);
    const column = lines.getSLimeLineXByPos(from);
    let [above, below] = [row + low, row + high];
    if (below > MonsterIntervalCount) {
      const over = below - MonsterIntervalCount;
      line += 1;
      [above, below] = [Math.max(0, low - over), Math.max(0, high - over)];
    } else if (above < 0 && below < 0) {
      line -= 1;
      [above, below] = [MonsterIntervalCount - high, MonsterIntervalCount - low];
    }
    const near = cells.getNullPosArrByXY(line, above, below, Math.max(0, column + left), Math.min(OneLineMonsterCount - 1, column + right));
    const [cell] = getRandCountByArr(near.length ? near : cells.getNullPosArrByXY(line, above, below, 0, OneLineMonsterCount - 1));
    return cells.take(line, cell);
  }

  /** Moves a boss's drop straight to its place. */
  burst(node: GameNode, to: Point, seconds: number): void {
    tween(node)
      .to(seconds, { x: to.x, y: to.y }, 'circOut')
      .call(() => this.#land(node))
      .start();
  }

  #fly(node: GameNode, points: [Point, Point, Point], landed?: () => void, seconds = FLIGHT): void {
    tween(node)
      .curve(seconds / this.game.clock._timeScale, points)
      .call(() => this.#land(node, landed))
      .start();
  }

  #land(node: GameNode, landed?: () => void): void {
    const box = node.getComponent(BoxCollider);
    if (box) box.enabled = true;
    node.depth = this.game.lines.getZIndex(node.y);
    landed?.();
  }
}
