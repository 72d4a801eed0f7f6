import { random } from '../../engine';
import { SkillAbility } from './SkillAbility';
import { SkillEntityArcaneMissiles } from './SkillEntityArcaneMissiles';

const REACH = 600;

/** Starts when an enemy is near. The missile follows `releaseIndent` seconds later. */
export class SkillAbilityArcaneMissiles extends SkillAbility {
  override readonly coolDown = 2.8;
  readonly releaseIndent = 0.1;
  isReleasing = false;
  releaseTimeStamp = 0;

  override canReleaseSkill(): SkillEntityArcaneMissiles[] {
    const { time } = this;
    if (!this.isReleasing) {
      this.isReleasing = time - this.lastReleaseTime > this.coolDown && this.findEnemy(REACH) !== undefined;
      this.releaseTimeStamp = time;
      return [];
    }
    if (time - this.releaseTimeStamp < this.releaseIndent) return [];
    this.isReleasing = false;
    this.lastReleaseTime = time;
    return this.releaseSkill();
  }

  protected override releaseSkill(): SkillEntityArcaneMissiles[] {
    const { owner } = this;
    const enemies = owner.battle.enemiesNear(owner.team, owner, REACH);
    const target = enemies[Math.floor(random() * enemies.length)];
    return target ? [new SkillEntityArcaneMissiles(owner, target)] : [];
  }
}
