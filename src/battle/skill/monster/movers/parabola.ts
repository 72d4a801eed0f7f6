import { RADIANS } from '../../../../engine';
import type { MonSkill } from '../MonSkill';
import { lockOn } from './lockOn';

/** Flies ahead with a constant sideways acceleration, to the left if `CF1` is above 0. */
export function parabola(skill: MonSkill, dt: number): void {
  const { node, moveFoward, moveSpeed, movePoints, CF1 } = skill;
  if (!movePoints[0]) movePoints[0] = { x: 0, y: 0 };
  const [extra] = movePoints;
  const ahead = { x: Math.cos(moveFoward * RADIANS), y: Math.sin(moveFoward * RADIANS) };
  const pull = (CF1[0] ?? 0) * dt;
  lockOn(skill, ahead, extra, dt);
  extra.x -= ahead.y * pull;
  extra.y += ahead.x * pull;
  node.setPosition(node.x + (ahead.x * moveSpeed + extra.x) * dt, node.y + (ahead.y * moveSpeed + extra.y) * dt);
  node.angle = 90 + moveFoward;
}
