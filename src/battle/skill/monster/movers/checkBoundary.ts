import { screen, Vec2 } from '../../../../engine';
import { GameConfig } from '../../../data/GameConfig';
import { convertToCanvasPos } from '../../../manager/positions';
import type { MonSkill } from '../MonSkill';

const HALF_WIDTH = 375;
const pos = new Vec2();

/** Ends a bullet that has left the screen. */
export function checkBoundary(skill: MonSkill): void {
  const { BattlefieldScale } = GameConfig.instance;
  const radius = skill.circleCollider?.radius ?? 0;
  convertToCanvasPos(skill.node, 0, 0, pos);
  // The picture is larger than the collider.
  const [x, y] = [Math.abs(pos.x) - 2 * radius, Math.abs(pos.y) - 2 * radius];
  if (x > HALF_WIDTH / BattlefieldScale || y > screen.height / 2 / BattlefieldScale) skill.removeSelf();
}
