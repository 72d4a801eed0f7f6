import { random } from '../../engine';
import { E_Game2ShapeType, E_Game2SkillMoveType, E_Game2TargetType } from '../control/Game2Const';
import type { Game2Entity } from '../role/Game2Entity';
import { SkillEntity } from './SkillEntity';

const REACH = 600;
const SPEED = 1800;

/** Follows its target and hits it. Then jumps on to another enemy, as long as one is near. */
export class SkillEntityArcaneJumpMissiles extends SkillEntity {
  override readonly effectId = 34;
  override readonly shape = E_Game2ShapeType.Rect;
  override readonly moveType = E_Game2SkillMoveType.Trace;
  override readonly targetType = E_Game2TargetType.Target;

  constructor(from: SkillEntity, target: Game2Entity, speed: number) {
    super(from.owner, from);
    this.targetId = target._uid;
    this.moveParams = [{ x: target.x, y: target.y }];
    this.moveSpeed = speed;
    this.face(target.x - from.x, target.y - from.y);
  }

  protected override judge2([role]: readonly Game2Entity[]): void {
    if (!role) return;
    this.strike(role);
    this.end();
    jump(this, role, SPEED);
  }
}

/** Releases a missile from the role that was just hit to another enemy. */
export function jump(from: SkillEntity, hit: Game2Entity, speed: number): void {
  const { battle, team } = from.owner;
  const others = battle.enemiesNear(team, from, REACH).filter((role) => role !== hit);
  const next = others[Math.floor(random() * others.length)];
  if (next) battle.addSkillEntity(new SkillEntityArcaneJumpMissiles(from, next, speed));
}
