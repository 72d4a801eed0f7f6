import { SkillAbility } from './SkillAbility';
import { SkillEntityFireBall } from './SkillEntityFireBall';

/** Needs no target: the ball flies up the field. */
export class SkillAbilityFireBall extends SkillAbility {
  override readonly coolDown = 1;

  protected override releaseSkill(): SkillEntityFireBall[] {
    return [new SkillEntityFireBall(this.owner)];
  }
}
