import { E_Game2SkillMoveType } from '../control/Game2Const';
import type { Game2Entity } from '../role/Game2Entity';
import { SkillEntity } from './SkillEntity';

const LIFE = 3;
/** Seconds between two hits. */
const INDENT = 0.6;

/** A ray that stays between its owner and its target. */
export class SkillEntityLaser extends SkillEntity {
  override readonly effectId = 6;
  override readonly moveType = E_Game2SkillMoveType.Laser;
  #lastTime = -1;

  constructor(owner: Game2Entity, target: Game2Entity) {
    super(owner);
    this.targetId = target._uid;
    this.targetX.hardSet(target.x);
    this.targetY.hardSet(target.y);
  }

  protected override judge(): void {
    const { owner, target, time } = this;
    if (!target || owner.disposed || time > LIFE) {
      this.end();
      return;
    }
    if (time - this.#lastTime <= INDENT) return;
    this.#lastTime = time;
    this.strike(target);
  }
}
