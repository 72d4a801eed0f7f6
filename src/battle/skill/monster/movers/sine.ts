import { bearing, RADIANS } from '../../../../engine';
import type { MonSkill } from '../MonSkill';

/** Phase of the waves in radians per unit of distance, and the rate at which they widen. */
const WAVES = 0.015;
const WIDTH = 8;

/** Flies in waves around a straight line. The waves become wider. */
export function sine(skill: MonSkill, dt: number): void {
  const { node, moveFoward, moveSpeed, moveTime, movePoints } = skill;
  if (!movePoints[0]) movePoints[0] = { x: node.x, y: node.y };
  const [base] = movePoints;
  const [x, y] = [Math.cos(moveFoward * RADIANS), Math.sin(moveFoward * RADIANS)];
  base.x += x * moveSpeed * dt;
  base.y += y * moveSpeed * dt;
  const way = moveTime * moveSpeed * WAVES;
  const aside = WIDTH * way * Math.sin(way);
  const next = { x: base.x - y * aside, y: base.y + x * aside };
  node.angle = bearing(next.x - node.x, next.y - node.y);
  node.setPosition(next.x, next.y);
}
