import { bearing, type Point } from '../../../../engine';
import { between } from '../../../manager/chance';
import type { MonSkill } from '../MonSkill';

const BULGE = 150;
const TURNS = [90, 270] as const;

const bend = (a: number, b: number, c: number, t: number): number => (1 - t) ** 2 * a + 2 * t * (1 - t) * b + t ** 2 * c;

/** Flies in an arc to the hero, even if he moves. */
export const bezier1 = (skill: MonSkill): void => swing(skill, skill.gameMgr.HeroNodeMapPos);

/** Flies in an arc to the place where the hero was at the start. */
export function bezier2(skill: MonSkill): void {
  const [, , end] = skill.movePoints;
  const { x, y } = end ?? skill.gameMgr.HeroNodeMapPos;
  swing(skill, { x, y });
  skill.movePoints[2] ??= { x, y };
}

function swing(skill: MonSkill, end: Point): void {
  const { node, movePoints, moveSpeed } = skill;
  if (!movePoints.length) {
    const [x, y] = [end.x - node.x, end.y - node.y];
    const distance = Math.hypot(x, y);
    const angle = Math.atan2(y, x) + between(...TURNS);
    skill.moveMaxTime = distance / moveSpeed;
    const out = distance ? BULGE : 0;
    movePoints.push({ x: node.x, y: node.y }, { x: node.x + out * Math.cos(angle), y: node.y + out * Math.sin(angle) });
  }
  const [start = end, side = end] = movePoints;
  // A flight without any distance ends at once.
  const t = skill.moveMaxTime > 0 ? Math.min(1, skill.moveTime / skill.moveMaxTime) : 1;
  const next = { x: bend(start.x, side.x, end.x, t), y: bend(start.y, side.y, end.y, t) };
  node.angle = bearing(next.x - node.x, next.y - node.y);
  node.setPosition(next.x, next.y);
  if (t === 1) skill.removeSelf();
}
