import { SkillAbility } from './SkillAbility';
import { SkillEntityIcePiton } from './SkillEntityIcePiton';
import { towards } from './towards';

const SPLITS = 3;

export class SkillAbilityIcePiton extends SkillAbility {
  override readonly coolDown = 0.8;

  protected override releaseSkill(): SkillEntityIcePiton[] {
    const { owner } = this;
    const target = this.findEnemy();
    return target ? [new SkillEntityIcePiton(owner, owner, towards(owner, target), SPLITS)] : [];
  }
}
