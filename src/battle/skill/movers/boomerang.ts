import { MathUtil } from '../../../modules/shared/MathUtil';
import { convertPos } from '../../manager/positions';
import type { Skill } from '../Skill';

const REACH = 1200;
const SECONDS = 2;

/** Flies out, and back to the current position of its owner. */
export function boomerang(skill: Skill, dt: number): void {
  const { flight, node, owner } = skill;
  const [start, turn] = flight.points;
  flight.moveTime += dt;
  if (flight.moveTime > SECONDS) {
    skill.RemoveSelf();
    return;
  }
  const home = convertPos(node.parentNode, owner.actor.node);
  const { x, y } = MathUtil.dartBezierTrace(start, turn, home, flight.moveTime / SECONDS);
  node.setPosition(x, y);
}

export function throwOut({ flight, node }: Skill): void {
  const [start, turn] = flight.points;
  start.set(node.x, node.y);
  turn.set(node.x, node.y + REACH);
  flight.start();
}
