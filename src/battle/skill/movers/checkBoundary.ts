import { screen, Vec2 } from '../../../engine';
import { E_AtkMode } from '../../data/enums';
import { convertToCanvasPos } from '../../manager/positions';
import type { Skill } from '../Skill';

const HALF_WIDTH = 375;
/** Distance beyond the edges of the screen at which a skill ends. */
const MARGIN = 100;
const place = new Vec2();

/** Ends a skill that has left the screen. */
export function checkBoundary(skill: Skill): void {
  const { AtkMode } = skill.Config;
  if (AtkMode === E_AtkMode.HeroDown || AtkMode === E_AtkMode.RandBornToStraight) return;
  const { box, circle } = skill;
  if (!box && !circle) return;
  const halfWidth = box ? box.size.width / 2 : (circle?.radius ?? 0);
  const halfHeight = box ? box.size.height / 2 : (circle?.radius ?? 0);
  const { x, y } = convertToCanvasPos(skill.node, 0, 0, place);
  const side = HALF_WIDTH + halfWidth + MARGIN;
  const edge = screen.height / 2 + MARGIN;
  if (Math.abs(x) > side || y > edge - halfHeight || y < -edge - halfHeight) skill.RemoveSelf();
}
