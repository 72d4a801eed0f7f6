import { E_Game2SkillMoveType, LOGIC_FRAME } from '../control/Game2Const';
import type { Game2Entity } from '../role/Game2Entity';
import { SkillEntity } from './SkillEntity';
import { SkillEntityFireBallExplode } from './SkillEntityFireBallExplode';

const LIFE = 4;
const SPEED = 300;

/** Flies up the field and explodes at the first enemy. */
export class SkillEntityFireBall extends SkillEntity {
  override readonly effectId = 14;
  override readonly moveType = E_Game2SkillMoveType.Up;

  constructor(owner: Game2Entity) {
    super(owner);
    // The hero's own speed up the field is added. Otherwise the ball would never leave a running hero.
    this.moveSpeed = SPEED + Math.max(0, -owner.logicY.delta) / LOGIC_FRAME;
    this.face(0, -1);
  }

  protected override judge2(roles: readonly Game2Entity[]): void {
    super.judge2(roles);
    this.end();
    this.owner.battle.addSkillEntity(new SkillEntityFireBallExplode(this.owner, this));
  }

  protected override checkSkillEnd(): void {
    if (this.time > LIFE) this.end();
  }
}
