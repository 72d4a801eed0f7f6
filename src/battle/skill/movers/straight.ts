import { RADIANS } from '../../../engine';
import type { Skill } from '../Skill';
import { checkBoundary } from './checkBoundary';

/** Maximum duration of a flight in seconds. */
export const LONGEST = 600;
const NEAR = 10;

/** Flies in one direction until it has left the screen. */
export function straight(skill: Skill, dt: number): void {
  const { flight, node } = skill;
  flight.moveTime += dt;
  if (flight.moveTime > LONGEST) {
    skill.RemoveSelf();
    return;
  }
  const way = flight.moveSpeed * dt;
  const direction = flight.moveFoward * RADIANS;
  node.setPosition(node.x + Math.cos(direction) * way, node.y + Math.sin(direction) * way);
  if (skill.traits.pointsAhead) {
    flight.face(flight.moveFoward);
    node.opacity = 255;
  } else flight.face(flight.moveFoward - 90);
  const { targetPos } = flight;
  if (targetPos && Math.hypot(targetPos.x - node.x, targetPos.y - node.y) < NEAR) flight.arrive();
  checkBoundary(skill);
}
