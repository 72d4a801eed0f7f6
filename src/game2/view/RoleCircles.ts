import { GameNode } from '../../engine';
import { Graphics } from '../../engine/core/pixi';
import type { Game2Entity } from '../role/Game2Entity';

/** Draws the colliders of roles, for developers. */
export class RoleCircles {
  readonly node = new GameNode();

  constructor(parent: GameNode, roles: Iterable<Game2Entity>) {
    const pen = new Graphics();
    for (const { x, y, r } of roles) {
      pen.circle(x, y, r).stroke({ width: 2, color: 0xffffff });
      pen.circle(x, y, 1).fill(0xffffff);
    }
    this.node.addView(pen);
    parent.addChild(this.node);
  }
}
