import { E_Game2ShapeType } from '../control/Game2Const';
import type { Game2Entity } from '../role/Game2Entity';
import { SkillEntity } from './SkillEntity';

const RADIUS = 200;
const OPENING = 60;

/** A swing that hits all enemies in a sector before its owner, once. */
export class SkillEntityMelee extends SkillEntity {
  override readonly effectId = 19;
  override readonly shape = E_Game2ShapeType.Sector;
  override width = OPENING;

  constructor(owner: Game2Entity, target: Game2Entity) {
    super(owner, owner, RADIUS);
    this.face(target.x - owner.x, target.y - owner.y);
  }

  protected override checkSkillEnd(): void {
    this.end();
  }
}
