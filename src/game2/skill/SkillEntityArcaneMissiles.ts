import { random, Vec2 } from '../../engine';
import { Geometry } from '../../framework';
import { E_Game2SkillMoveType } from '../control/Game2Const';
import type { Game2Entity } from '../role/Game2Entity';
import { SkillEntity } from './SkillEntity';
import { jump } from './SkillEntityArcaneJumpMissiles';

const SPEED = 800;
/** Width of the curve, in any direction. */
const SWING = 350;

/** Flies a wide curve and then hits its target, wherever the target is by then. From there a missile jumps on. */
export class SkillEntityArcaneMissiles extends SkillEntity {
  override readonly effectId = 34;
  override readonly moveType = E_Game2SkillMoveType.Bezier1;

  constructor(owner: Game2Entity, target: Game2Entity) {
    super(owner);
    const { x, y } = owner;
    const swing = new Vec2(SWING).rotate(random() * 2 * Math.PI);
    this.targetId = target._uid;
    this.moveParams = [
      { x, y },
      { x: x + swing.x, y: y + swing.y },
      { x: target.x, y: target.y },
    ];
    this.moveTime = Math.max(Geometry.len(x, y, target.x, target.y), SWING) / SPEED;
    this.face(swing.x, swing.y);
  }

  protected override judge(): void {
    if (this.time < this.moveTime) return;
    const { target } = this;
    this.end();
    if (!target) return;
    this.strike(target);
    jump(this, target, SPEED);
  }
}
