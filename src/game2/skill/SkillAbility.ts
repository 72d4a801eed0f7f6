import { Geometry } from '../../framework';
import { E_Game2SkillAbilityType, LOGIC_FRAME } from '../control/Game2Const';
import type { Game2Entity } from '../role/Game2Entity';
import { type E_Game2SkillAddAttribute, newSkillAddAttribute } from './Game2SkillAddAttribute';
import type { SkillEntity } from './SkillEntity';

const NO_BONUS = newSkillAddAttribute();

/** Decides when its owner releases a skill, and at which target. */
export abstract class SkillAbility {
  readonly skillType: E_Game2SkillAbilityType = E_Game2SkillAbilityType.Active;
  /** Age of the ability, in seconds. */
  time = 0;
  lastReleaseTime = 0;
  /** Seconds between two releases. */
  abstract readonly coolDown: number;
  /** Keys of the owner's bonuses (`skillAttrAdds`) to this skill. */
  id = 0;
  skillFamily = 0;

  constructor(readonly owner: Game2Entity) {}

  update(): void {
    this.time += LOGIC_FRAME;
  }

  /** The skills to be released now. Without a target the cooldown does not start. */
  canReleaseSkill(): SkillEntity[] {
    if (this.skillType === E_Game2SkillAbilityType.Passive || this.time - this.lastReleaseTime <= this.coolDown) return [];
    const released = this.releaseSkill();
    if (released.length) this.lastReleaseTime = this.time;
    return released;
  }

  getSkillAttrAdd(attribute: E_Game2SkillAddAttribute): number {
    const { skillAttrAdds } = this.owner;
    const [ofFamily, own] = [this.skillFamily, this.id].map((key) => skillAttrAdds.get(key) ?? NO_BONUS);
    return (ofFamily?.[attribute] ?? 0) + (own?.[attribute] ?? 0);
  }

  protected abstract releaseSkill(): SkillEntity[];

  /** The nearest enemy that is closer than `reach`. */
  protected findEnemy(reach = Number.POSITIVE_INFINITY): Game2Entity | undefined {
    const { owner } = this;
    let nearest: Game2Entity | undefined;
    let least = reach;
    for (const enemy of owner.battle.enemiesNear(owner.team, owner, reach)) {
      const distance = Geometry.len(owner.x, owner.y, enemy.x, enemy.y);
      if (distance >= least) continue;
      least = distance;
      nearest = enemy;
    }
    return nearest;
  }
}
