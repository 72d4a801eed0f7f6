import { RADIANS } from '../../../../engine';
import type { MonSkill } from '../MonSkill';
import { lockOn } from './lockOn';

/** Flies straight ahead, or in a constant turn. */
export function straight(skill: MonSkill, dt: number): void {
  const { node, moveSpeed, movePoints, CF1 } = skill;
  if (!movePoints[0]) movePoints[0] = { x: 0, y: 0 };
  const [extra] = movePoints;
  const angle = skill.moveFoward * RADIANS;
  if (!lockOn(skill, { x: Math.cos(angle), y: Math.sin(angle) }, extra, dt)) skill.moveFoward += dt * (CF1[0] ?? 0);
  const heading = skill.moveFoward * RADIANS;
  node.setPosition(node.x + (Math.cos(heading) * moveSpeed + extra.x) * dt, node.y + (Math.sin(heading) * moveSpeed + extra.y) * dt);
  node.angle = 90 + skill.moveFoward;
}
