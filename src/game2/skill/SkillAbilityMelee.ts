import { SkillAbility } from './SkillAbility';
import { SkillEntityMelee } from './SkillEntityMelee';

const REACH = 230;

export class SkillAbilityMelee extends SkillAbility {
  override readonly coolDown = 0.6;

  protected override releaseSkill(): SkillEntityMelee[] {
    const target = this.findEnemy(REACH);
    return target ? [new SkillEntityMelee(this.owner, target)] : [];
  }
}
