import type { Skill } from '../Skill';

/** Flies across the field: the first one from the left, the second one from the right. */
export function sweep({ node, flight, owner }: Skill, index: number): void {
  const side = owner.manager.game.lines.side * (index ? 1 : -1);
  node.opacity = 255;
  node.x = side;
  flight.InitPos.set(side, node.y);
  flight.start();
  flight.moveFoward = index ? 180 : 0;
  flight.moveSpeed = flight.Speed;
}
