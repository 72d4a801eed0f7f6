import { GameConfig } from '../../data/GameConfig';
import type { Skill } from '../Skill';

/** Flies across the field: the first one from the left, the second one from the right. */
export function sweep({ node, flight }: Skill, index: number): void {
  const side = Math.abs(GameConfig.instance.MapConfig.FirstRowPosX) * (index ? 1 : -1);
  node.opacity = 255;
  node.x = side;
  flight.InitPos.set(side, node.y);
  flight.start();
  flight.moveFoward = index ? 180 : 0;
  flight.moveSpeed = flight.Speed;
}
