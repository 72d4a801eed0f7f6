import { SkillAbility } from './SkillAbility';
import { SkillEntityLaser } from './SkillEntityLaser';

const REACH = 230;

export class SkillAbilityLaser extends SkillAbility {
  override readonly coolDown = 5;

  protected override releaseSkill(): SkillEntityLaser[] {
    const target = this.findEnemy(REACH);
    return target ? [new SkillEntityLaser(this.owner, target)] : [];
  }
}
