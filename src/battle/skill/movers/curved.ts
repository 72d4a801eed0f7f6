import { bearing, RADIANS } from '../../../engine';
import type { Skill } from '../Skill';
import { checkBoundary } from './checkBoundary';
import { LONGEST } from './straight';

/** Acceleration to the side. */
const BEND = 1725;

/** Starts at an angle to one side, and curves back across its way. */
export function curve({ flight }: Skill, angle: number, side: 1 | -1): void {
  flight.start();
  flight.moveFoward = angle + 90;
  flight.bent.set(0, 0);
  flight.bend.set(BEND * -side, 0).rotate((flight.moveFoward + 90) * RADIANS);
}

/** Moves a skill that `curve` has started. */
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
