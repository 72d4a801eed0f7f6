import { bearing, RADIANS } from '../../../engine';
import type { Skill } from '../Skill';
import { checkBoundary } from './checkBoundary';
import { LONGEST } from './straight';

/** Starts at an angle to its way, and is accelerated back across it. */
export function curved(skill: Skill, dt: number): void {
  const { flight, node } = skill;
  flight.moveTime += dt;
  if (flight.moveTime > LONGEST) {
    skill.RemoveSelf();
    return;
  }
  const { bend, bent } = flight;
  bent.set(bent.x + bend.x * dt, bent.y + bend.y * dt);
  const direction = flight.moveFoward * RADIANS;
  const speed = flight.Speed;
  const dx = (Math.cos(direction) * speed + bent.x) * dt;
  const dy = (Math.sin(direction) * speed + bent.y) * dt;
  node.setPosition(node.x + dx, node.y + dy);
  flight.face(bearing(dx, dy) - 90);
  checkBoundary(skill);
}
