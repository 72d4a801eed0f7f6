import { type GameNode, screen, Vec2 } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import { convertToCanvasPos } from '../manager/positions';

const HALF_WIDTH = 375;
const place = new Vec2();

/** True if a node on the battlefield is further than this beyond an edge of the screen. */
export function isOffScreen(node: GameNode, dx: number, dy: number): boolean {
  const { BattlefieldScale } = GameConfig.instance;
  const { x, y } = convertToCanvasPos(node, 0, 0, place);
  return Math.abs(x) > HALF_WIDTH / BattlefieldScale + dx || Math.abs(y) > screen.height / 2 / BattlefieldScale + dy;
}
