import type { Point } from '../../engine';
import type { Game2Entity } from '../role/Game2Entity';
import { SkillEntity } from './SkillEntity';

const RADIUS = 80;

/** The explosion of a fire ball: hits all enemies around, once. */
export class SkillEntityFireBallExplode extends SkillEntity {
  override readonly effectId = 48;

  constructor(owner: Game2Entity, at: Readonly<Point>) {
    super(owner, at, RADIUS);
    this.face(0, -1);
  }

  protected override checkSkillEnd(): void {
    this.end();
  }
}
